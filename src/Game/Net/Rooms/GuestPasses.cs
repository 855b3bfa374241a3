using System.Security.Cryptography;
using System.Text;

namespace Tidehold.Game.Net;

/// <summary>
/// Recognises guests who come back. User ids are known to everybody in a match, so a guest shows a pass that only this
/// server can have written.
/// </summary>
public sealed class GuestPasses
{
    readonly byte[] key = RandomNumberGenerator.GetBytes(32);

    /// <summary>A pass for a new guest.</summary>
    public string Issue() => Write(Guid.NewGuid().ToString());

    /// <summary>The user id on a pass; nothing when the pass isn't one of ours.</summary>
    public string? Read(string? pass)
    {
        var userID = pass?.Split(' ')[0];
        return userID != null && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(pass!), Encoding.UTF8.GetBytes(Write(userID)))
            ? userID
            : null;
    }

    string Write(string userID) => $"{userID} {Convert.ToHexString(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes(userID)))}";
}
