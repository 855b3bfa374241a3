using System.Buffers.Binary;
using System.Runtime.CompilerServices;

namespace Tidehold.Engine.Net;

/// <summary>A growing buffer that numbers, texts and references are written into, little-endian and without gaps.</summary>
public sealed class NetWriter(int capacity = 256)
{
    byte[] buffer = new byte[capacity];

    public int Length { get; private set; }
    public ReadOnlySpan<byte> Written => buffer.AsSpan(0, Length);

    /// <summary>Why the written data must not be sent.</summary>
    public string? Fault { get; private set; }

    public void Clear()
    {
        Length = 0;
        Fault = null;
    }

    public void Write(byte value) => Take(1)[0] = value;
    public void Write(bool value) => Write(value ? (byte)1 : (byte)0);
    public void Write(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);
    public void Write(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);
    public void Write(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);
    public void Write(ulong value) => BinaryPrimitives.WriteUInt64LittleEndian(Take(8), value);
    public void Write(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void Write(Vector3 value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
    }

    public void Write(Quaternion value)
    {
        Write(value.X);
        Write(value.Y);
        Write(value.Z);
        Write(value.W);
    }

    /// <summary>A variable-length integer.</summary>
    public void WriteLength(int length)
    {
        for (; length >= 0x80; length >>= 7) Write((byte)(length | 0x80));
        Write((byte)length);
    }

    /// <summary>Fills in a number at a reserved offset.</summary>
    public void Overwrite(int at, int value) => BinaryPrimitives.WriteInt32LittleEndian(buffer.AsSpan(at), value);

    public void Write(ReadOnlySpan<byte> bytes) => bytes.CopyTo(Take(bytes.Length));

    /// <summary>The byte length plus one, then the text; 0 alone for null.</summary>
    public void Write(string? value)
    {
        if (value == null)
        {
            Write((ushort)0);
            return;
        }
        var length = NetFormat.Text.GetByteCount(value);
        if (length > NetFormat.LongestString)
        {
            Fault ??= $"a text of {length} bytes is too long";
            return;
        }
        Write((ushort)(length + 1));
        NetFormat.Text.GetBytes(value, Take(length));
    }

    /// <summary>The object's network id; 0 for null.</summary>
    public void Write(SceneObject? value) => Write(IdOf(value));

    /// <summary>The network id of the component's object and the component's index there; 0 alone for null.</summary>
    public void Write(NetComponent? value)
    {
        var id = IdOf(value.Live()?.Object);
        Write(id);
        if (id != 0) Write(value!.Index);
    }

    public void Write(string?[]? values) => WriteAll(values, static (writer, value) => writer.Write(value));
    public void Write(List<string>? values) => WriteAll(values, static (writer, value) => writer.Write(value));
    public void Write(float[]? values) => WriteAll(values, static (writer, value) => writer.Write(value));

    /// <summary>The count, then each value; -1 alone for null.</summary>
    public void WriteAll<T>(IReadOnlyList<T>? values, Action<NetWriter, T> write)
    {
        Write(values?.Count ?? -1);
        for (var i = 0; i < values?.Count; i++) write(this, values[i]);
    }

    static uint IdOf(SceneObject? value)
    {
        if (value.Live() == null) return 0;
        var id = value!.Get<NetObject>()?.NetId ?? 0;
        if (id == 0) value.Scene.Peer.Log.Warning($"{value} has no network id and is sent as nothing");
        return id;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    Span<byte> Take(int count)
    {
        if (Length + count > buffer.Length) Array.Resize(ref buffer, Math.Max(buffer.Length * 2, Length + count));
        Length += count;
        return buffer.AsSpan(Length - count, count);
    }
}
