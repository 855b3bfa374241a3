using System.Buffers.Binary;
using System.Text;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>
/// A chat message as it travels over the chat connection: the channel in one byte, the number, then sender, receiver,
/// lobby and text, each as its length and its UTF-8 bytes. Integers are little-endian.
/// </summary>
public sealed class MessagePackage : TDHChatMessage
{
    const int HeadBytes = sizeof(byte) + sizeof(int);

    /// <summary>Reads a package. One that ends before its lengths say is refused whole.</summary>
    public void FromByte(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < HeadBytes) throw new InvalidDataException("A chat package is shorter than its head.");
        var channel = (MessageChannel)bytes[0];
        var number = BinaryPrimitives.ReadInt32LittleEndian(bytes[1..]);
        var rest = bytes[HeadBytes..];
        var (sender, receiver, lobby, text) = (ReadText(ref rest), ReadText(ref rest), ReadText(ref rest), ReadText(ref rest));

        Channel = Enum.IsDefined(channel) ? channel : 0;
        MessageNumber = number;
        (Sender, Receiver, LobbyID, Message) = (sender, receiver, lobby, text);
    }

    public byte[] ToBytes()
    {
        string[] texts = [Sender ?? "", Receiver ?? "", LobbyID ?? "", Message ?? ""];
        var bytes = new byte[HeadBytes + texts.Sum(text => sizeof(int) + Encoding.UTF8.GetByteCount(text))];
        bytes[0] = (byte)Channel;
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(1), MessageNumber);
        var at = HeadBytes;
        foreach (var text in texts)
        {
            var length = Encoding.UTF8.GetBytes(text, bytes.AsSpan(at + sizeof(int)));
            BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(at), length);
            at += sizeof(int) + length;
        }
        return bytes;
    }

    static string ReadText(ref ReadOnlySpan<byte> rest)
    {
        if (rest.Length < sizeof(int)) throw new InvalidDataException("A chat package ends before one of its texts.");
        var length = BinaryPrimitives.ReadInt32LittleEndian(rest);
        if (length < 0 || length > rest.Length - sizeof(int)) throw new InvalidDataException("A chat package is shorter than its texts.");
        var text = Encoding.UTF8.GetString(rest.Slice(sizeof(int), length));
        rest = rest[(sizeof(int) + length)..];
        return text;
    }
}
