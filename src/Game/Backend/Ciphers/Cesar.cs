using System.Text;

namespace KestrelEncryption;

/// <summary>Shifts every byte of a text. It scrambles and doesn't protect: never use it for a secret.</summary>
public static class Cesar
{
    public const byte offsetCesar = 77;

    public static byte[] Encrypt(string data)
    {
        var bytes = Encoding.UTF8.GetBytes(data);
        foreach (ref var value in bytes.AsSpan()) value = (byte)(value + offsetCesar + (value + offsetCesar > byte.MaxValue ? 1 : 0));
        Peer.Current.Log.Debug(Encoding.UTF8.GetString(bytes));
        return bytes;
    }

    /// <param name="cipher">Is shifted back in place.</param>
    public static string Decrypt(byte[] cipher)
    {
        foreach (ref var value in cipher.AsSpan()) value = (byte)(value - offsetCesar - (value < offsetCesar ? 1 : 0));
        return Encoding.UTF8.GetString(cipher);
    }
}
