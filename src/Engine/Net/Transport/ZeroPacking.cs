namespace Tidehold.Engine.Net;

/// <summary>
/// Leaves out the zero bytes of a packet, which are two of five. Of each eight bytes, the first one sent tells by its
/// bits which of them aren't zero, and only those follow.
/// </summary>
public sealed class ZeroPacking
{
    const int Group = 8;

    byte[] buffer = new byte[1024];

    /// <summary>The packed data, until the next call. It begins with how many bytes the last group lacks.</summary>
    public ReadOnlySpan<byte> Pack(ReadOnlySpan<byte> data)
    {
        Reserve(1 + data.Length + data.Length / Group + 1);
        buffer[0] = (byte)(-data.Length & (Group - 1));
        var length = 1;
        for (; data.Length > 0; data = data[Math.Min(Group, data.Length)..])
        {
            var bits = length++;
            buffer[bits] = 0;
            for (var i = 0; i < Math.Min(Group, data.Length); i++)
            {
                if (data[i] == 0) continue;
                buffer[bits] |= (byte)(1 << i);
                buffer[length++] = data[i];
            }
        }
        return buffer.AsSpan(0, length);
    }

    /// <summary>The data as it was, until the next call. What is missing at the end reads as zeros.</summary>
    public ArraySegment<byte> Unpack(ReadOnlySpan<byte> packed)
    {
        if (packed.IsEmpty) return [];
        Reserve(packed.Length * Group);
        var (length, at) = (0, 1);
        while (at < packed.Length)
        {
            var bits = packed[at++];
            for (var i = 0; i < Group; i++)
                buffer[length++] = (bits & (1 << i)) != 0 && at < packed.Length ? packed[at++] : (byte)0;
        }
        return new ArraySegment<byte>(buffer, 0, Math.Max(length - packed[0] % Group, 0));
    }

    void Reserve(int length)
    {
        if (buffer.Length < length) buffer = new byte[Math.Max(length, buffer.Length * 2)];
    }
}
