using System.Buffers.Binary;
using System.Text;

namespace Tidehold.Engine.Net;

/// <summary>
/// Reads what a <see cref="NetWriter"/> wrote. It never throws: once something is wrong it remembers what, and every
/// further value is empty.
/// </summary>
public sealed class NetReader
{
    readonly Func<uint, NetObject?> find;
    ArraySegment<byte> data;
    int position;

    /// <param name="find">Finds a spawned object by its network id.</param>
    public NetReader(Func<uint, NetObject?> find) => this.find = find;

    public int Remaining => data.Count - position;

    /// <summary>Everything that was loaded, read or not.</summary>
    public ArraySegment<byte> Data => data;

    /// <summary>Why the data is malformed; its sender gets disconnected.</summary>
    public string? Fault { get; private set; }

    /// <summary>Why well-formed data can't be used, as a number that is not finite.</summary>
    public string? Refusal { get; private set; }

    /// <summary>Whether numbers must be finite and coordinates within the world, as in all commands.</summary>
    public bool IsStrict { get; set; }

    public void Load(ArraySegment<byte> bytes)
    {
        data = bytes;
        position = 0;
        Fault = Refusal = null;
    }

    /// <summary>Goes back to the beginning.</summary>
    public void Rewind() => position = 0;

    /// <summary>Whether everything was there, usable, and nothing is left over.</summary>
    public bool IsWhole()
    {
        if (Remaining > 0) Fail($"{Remaining} bytes too many");
        return Fault == null && Refusal == null;
    }

    public byte ReadByte() => Take(1) is [var value] ? value : (byte)0;
    public bool ReadBoolean() => ReadByte() != 0;
    public ushort ReadUInt16() => Take(2) is { Length: 2 } bytes ? BinaryPrimitives.ReadUInt16LittleEndian(bytes) : (ushort)0;
    public int ReadInt32() => Take(4) is { Length: 4 } bytes ? BinaryPrimitives.ReadInt32LittleEndian(bytes) : 0;
    public uint ReadUInt32() => Take(4) is { Length: 4 } bytes ? BinaryPrimitives.ReadUInt32LittleEndian(bytes) : 0;
    public ulong ReadUInt64() => Take(8) is { Length: 8 } bytes ? BinaryPrimitives.ReadUInt64LittleEndian(bytes) : 0;

    /// <summary>A variable-length integer.</summary>
    public int ReadLength()
    {
        var length = 0;
        for (var shift = 0; shift < 28; shift += 7)
        {
            var part = ReadByte();
            length |= (part & 0x7F) << shift;
            if (part < 0x80) return length;
        }
        Fail("a length is too long");
        return 0;
    }

    /// <summary>The next bytes, without copying them.</summary>
    public ArraySegment<byte> ReadBytes(int count)
    {
        var start = position;
        return Take(count).Length == count ? data.Slice(start, count) : ArraySegment<byte>.Empty;
    }

    public float ReadSingle()
    {
        var value = Take(4) is { Length: 4 } bytes ? BinaryPrimitives.ReadSingleLittleEndian(bytes) : 0;
        if (!IsStrict || float.IsFinite(value)) return value;
        Refuse("a number is not finite");
        return 0;
    }

    public Vector3 ReadVector3() => new(ReadCoordinate(), ReadCoordinate(), ReadCoordinate());
    public Quaternion ReadQuaternion() => new(ReadCoordinate(), ReadCoordinate(), ReadCoordinate(), ReadCoordinate());

    public string? ReadString()
    {
        var prefix = ReadUInt16();
        if (prefix == 0) return null;
        if (prefix > NetFormat.LongestString + 1) return Fail<string>("a text is too long");
        try
        {
            return NetFormat.Text.GetString(Take(prefix - 1));
        }
        catch (DecoderFallbackException)
        {
            return Fail<string>("a text is not UTF-8");
        }
    }

    /// <summary>The spawned object with the id that follows; null when this side doesn't hold it.</summary>
    public SceneObject? ReadObject() => ReadUInt32() is not 0 and var id ? find(id).Live()?.Object : null;

    public T? ReadComponent<T>() where T : NetComponent
    {
        var id = ReadUInt32();
        if (id == 0) return null;
        var index = ReadByte();
        if (find(id).Live() is not { } found) return null;
        return index < found.Components.Length
            ? found.Components[index].Live() as T
            : Fail<T>($"{found.Object} has no networked component {index}");
    }

    public string?[]? ReadStringArray() => ReadArray(static reader => reader.ReadString());
    public List<string>? ReadStringList() => ReadList(static reader => reader.ReadString() ?? "");
    public float[]? ReadSingleArray() => ReadArray(static reader => reader.ReadSingle());

    public T[]? ReadArray<T>(Func<NetReader, T> read)
    {
        var count = ReadCount();
        if (count < 0) return null;
        var values = new T[count];
        for (var i = 0; i < count; i++) values[i] = read(this);
        return values;
    }

    public List<T>? ReadList<T>(Func<NetReader, T> read)
    {
        var count = ReadCount();
        if (count < 0) return null;
        var values = new List<T>(count);
        for (var i = 0; i < count; i++) values.Add(read(this));
        return values;
    }

    /// <summary>A required argument: null refuses the call.</summary>
    public T Need<T>(T? value) where T : class
    {
        if (value == null) Refuse($"a {typeof(T).Name} is missing");
        return value!;
    }

    /// <summary>Marks well-formed data as unusable.</summary>
    public void Refuse(string refusal) => Refusal ??= refusal;

    /// <summary>Marks the data as broken.</summary>
    public void Fail(string fault)
    {
        Fault ??= fault;
        position = data.Count;
    }

    float ReadCoordinate()
    {
        var value = ReadSingle();
        if (!IsStrict || MathF.Abs(value) <= NetLimits.WorldBound) return value;
        Refuse("a coordinate lies outside the world");
        return 0;
    }

    T? Fail<T>(string fault) where T : class
    {
        Fail(fault);
        return null;
    }

    // Every element takes a byte at least, so a count beyond the bytes left is malformed.
    int ReadCount()
    {
        var count = ReadInt32();
        if (count <= Remaining) return Math.Max(count, -1);
        Fail($"{count} elements can't be in {Remaining} bytes");
        return 0;
    }

    ReadOnlySpan<byte> Take(int count)
    {
        if (count > Remaining)
        {
            Fail("data ends too early");
            return default;
        }
        position += count;
        return data.AsSpan(position - count, count);
    }
}
