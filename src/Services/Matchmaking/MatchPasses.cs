using System.Security.Cryptography;
using System.Text;

namespace Tidehold.Services;

/// <summary>
/// By these a game server knows who comes to it: user ids are no secret, and session tokens are not for game servers.
/// They last as long as the program; whoever asks again gets a new one.
/// </summary>
sealed class MatchPasses
{
    readonly byte[] key = RandomNumberGenerator.GetBytes(32);

    public string Of(string userID, string ticketID) =>
        $"ticket {ticketID} {Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{userID} {ticketID}")))}";
}
