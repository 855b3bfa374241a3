using System.Security.Cryptography;
using System.Text;

namespace Tidehold.Services;

/// <summary>Random ids and secrets.</summary>
static class Secret
{
    // Without the letters and digits that look alike.
    const string Readable = "ABCDEFGHJKMNPQRSTUVWXYZ23456789";

    public static string ID() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));

    /// <summary>256 random bits, for programs to carry.</summary>
    public static string Token() => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(32));

    /// <summary>Short enough to type in from a mail.</summary>
    public static string Code() => RandomNumberGenerator.GetString(Readable, 8);

    /// <summary>What is stored of a secret. Tokens and codes are random, so a plain hash hides them.</summary>
    public static byte[] Hash(string secret) => SHA256.HashData(Encoding.UTF8.GetBytes(secret));

    public static bool Same(byte[] hash, string secret) => CryptographicOperations.FixedTimeEquals(hash, Hash(secret));
}
