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
    const double SecondsWithoutMatch = 60;

    readonly Dictionary<string, Entry> entries = [];

    /// <summary>Gives an admitted connection its next pass, and the budget that its player has left.</summary>
    /// <param name="shown">This server's pass with which the player came, if any.</param>
    /// <param name="ticket">The matchmaker's ticket with which he came; null keeps the earlier one.</param>
    public string Issue(Connection connection, string? shown, PassHolder? ticket, double now)
    {
        var userID = connection.UserID!;
        if (!entries.TryGetValue(userID, out var entry)) entries[userID] = entry = new Entry(connection.Budget);
        connection.Budget = entry.Budget;
        if (ticket != null) (entry.Ticket, entry.LastInMatchAt) = (ticket, now);
        (entry.Current, entry.Previous) = ($"{userID} {Convert.ToHexString(RandomNumberGenerator.GetBytes(32))}", shown);
        return entry.Current;
    }

    public void Confirm(string userID) => entries.GetValueOrDefault(userID)?.Previous = null;

    /// <summary>The user id on a valid pass, otherwise null.</summary>
    public string? Read(string? pass) =>
        pass?.Split(' ') is [var userID, _] && entries.TryGetValue(userID, out var entry) && (AreSame(pass, entry.Current) | AreSame(pass, entry.Previous))
            ? userID
            : null;

    /// <summary>The ticket that the backend has confirmed as the player's; null for a guest.</summary>
    public PassHolder? TicketOf(string? userID) => entries.GetValueOrDefault(userID ?? "")?.Ticket;

    /// <summary>Voids the passes of ticket holders who have had no match here for too long, and names their owners.</summary>
    public List<string> Expire(Predicate<string> isOpenMatch, double now)
    {
        var expired = new List<string>();
        foreach (var (userID, entry) in entries)
        {
            if (entry.Ticket == null) continue;
            if (entry.Ticket.matchID is { } matchID && isOpenMatch(matchID)) entry.LastInMatchAt = now;
            else if (now - entry.LastInMatchAt > SecondsWithoutMatch && entries.Remove(userID)) expired.Add(userID);
        }
        return expired;
    }

    public void ForgetAllBut(Func<string, bool> isNeeded)
    {
        foreach (var userID in entries.Keys)
            if (!isNeeded(userID)) entries.Remove(userID);
    }

    static bool AreSame(string pass, string? other) =>
        other != null && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(pass), Encoding.UTF8.GetBytes(other));

    sealed class Entry(CommandBudget budget)
    {
        public readonly CommandBudget Budget = budget;
        public string? Current, Previous;
        public PassHolder? Ticket;
        public double LastInMatchAt;
    }
}
