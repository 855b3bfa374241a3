using System.Text;

namespace KestrelEncryption;

/// <summary>A keyword substitution. It scrambles and doesn't protect: never use it for a secret.</summary>
public static class Mary
{
    public const string originalTable = "ABCDEFGHIJKLMNOPQRSTUVWXYZ .";

    const char Dropped = '_';

    /// <summary>The keyword part of the cipher alphabet.</summary>
    public static string table => Own.Table;

    public static string cipherTable => Own.CipherTable;

    /// <summary>The last keyword.</summary>
    public static string pwd => Own.Keyword;

    static Tables Own => Peer.Current.State<Tables>();

    /// <summary>Call it once, before anything is encrypted: a further keyword is appended to the first.</summary>
    public static void InitializeTable(string password)
    {
        Own.Keyword = password;
        Own.Table += string.Concat(password.Distinct());
        Own.CipherTable = table + string.Concat(originalTable.Except(password));
    }

    public static byte[] Encrypt(string plainText) => Encoding.ASCII.GetBytes(EncryptString(plainText));

    /// <summary>Upper-cases the text and drops what the alphabet doesn't have.</summary>
    public static string EncryptString(string plainText)
    {
        if (cipherTable == "") throw new InvalidOperationException($"{nameof(InitializeTable)} comes first.");
        var cipher = Substitute(plainText.ToUpperInvariant(), from: originalTable, to: cipherTable);
        Peer.Current.Log.Debug(cipher);
        return cipher;
    }

    public static string Decrypt(byte[] cipher) => Substitute(Encoding.ASCII.GetString(cipher), from: cipherTable, to: originalTable);

    static string Substitute(string text, string from, string to) => string.Concat(text
        .Select(letter => from.IndexOf(letter) is >= 0 and var at && at < to.Length ? to[at] : Dropped)
        .Where(static letter => letter != Dropped));

    sealed class Tables
    {
        public string Table = "", CipherTable = "", Keyword = "";
    }
}
