using System.Security.Cryptography;
using System.Text;

namespace Tidehold.Game.Net;

/// <summary>
/// Recognises players who come back. User ids are known to everybody in a match, so a player shows a pass that only this
/// server can have written.
/// </summary>
public sealed class PlayerPasses
{
    readonly byte[] key = RandomNumberGenerator.GetBytes(32);

    public string Write(string userID) => $"{userID} {Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(userID)))}";

    /// <summary>The user id on a pass; null when the pass isn't one of ours.</summary>
    public string? Read(string? pass)
    {
        var userID = pass?.Split(' ')[0];
        return userID != null && AreSame(pass, Write(userID)) ? userID : null;
    }

    /// <summary>A constant-time comparison.</summary>
    public static bool AreSame(string? pass, string? other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(pass ?? ""), Encoding.UTF8.GetBytes(other ?? ""));
}
