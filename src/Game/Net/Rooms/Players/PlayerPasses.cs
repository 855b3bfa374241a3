using System.Security.Cryptography;
using System.Text;
using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>
/// Recognises players who come back. User ids are public, so a player shows the pass that this server gave him. It travels
/// unencrypted, so each entry gets a new one; the old one lasts until the client confirms that it has stored the new.
/// </summary>
public sealed class PlayerPasses
{
    readonly Dictionary<string, Entry> entries = [];

    /// <param name="shown">This server's pass with which the player came, if any.</param>
    /// <param name="ticket">The matchmaker's ticket with which he came; null keeps the earlier one.</param>
    public string Issue(string userID, string? shown, PassHolder? ticket)
    {
        var pass = $"{userID} {Convert.ToHexString(RandomNumberGenerator.GetBytes(32))}";
        entries[userID] = new Entry(pass, shown, ticket ?? TicketOf(userID));
        return pass;
    }

    public void Confirm(string userID)
    {
        if (entries.TryGetValue(userID, out var entry)) entries[userID] = entry with { Previous = null };
    }

    /// <summary>The user id on a valid pass, otherwise null.</summary>
    public string? Read(string? pass) =>
        pass?.Split(' ') is [var userID, _] && entries.TryGetValue(userID, out var entry) && (AreSame(pass, entry.Current) | AreSame(pass, entry.Previous))
            ? userID
            : null;

    /// <summary>The ticket that the backend has confirmed as the player's; null for a guest.</summary>
    public PassHolder? TicketOf(string? userID) => entries.GetValueOrDefault(userID ?? "")?.Ticket;

    public void ForgetAllBut(Func<string, bool> isNeeded)
    {
        foreach (var userID in entries.Keys)
            if (!isNeeded(userID)) entries.Remove(userID);
    }

    static bool AreSame(string pass, string? other) =>
        other != null && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(pass), Encoding.UTF8.GetBytes(other));

    sealed record Entry(string Current, string? Previous, PassHolder? Ticket);
}
