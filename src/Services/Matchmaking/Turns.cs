using System.Collections.Concurrent;

namespace Tidehold.Services;

/// <summary>
/// Who comes first while seats are short. Once an address has got as many players into matches as one match takes, it waits
/// anew, from the moment when they have come: so whoever searches with many guests that never come holds up only himself.
/// </summary>
sealed class Turns(Presence presence, TimeProvider time)
{
    /// <summary>Hardly anybody waits longer.</summary>
    static readonly TimeSpan keptFor = TimeSpan.FromMinutes(10);

    /// <summary>When a match last waited for each player, and the address from which he searched: on his way he may change it.</summary>
    readonly ConcurrentDictionary<string, (string Address, long At)> awaited = new();

    /// <summary>Of each address the latest of these times first.</summary>
    Dictionary<string, long[]> byAddress = [];
    long now;

    /// <param name="missing">The players who have not come to their match yet.</param>
    public void Update(IEnumerable<string> missing)
    {
        now = time.GetTimestamp();
        foreach (var userID in missing)
            awaited.AddOrUpdate(userID, _ => (presence.AddressOf(userID), now), (_, player) => (player.Address, now));
        foreach (var player in awaited)
            if (time.GetElapsedTime(player.Value.At, now) > keptFor) awaited.TryRemove(player);
        Group();
    }

    /// <summary>These have got a match.</summary>
    public void Serve(IEnumerable<WaitingTicket> tickets)
    {
        foreach (var userID in tickets.SelectMany(ticket => ticket.Members)) awaited[userID] = (presence.AddressOf(userID), now);
        Group();
    }

    /// <summary>For how long the ticket has waited for its turn.</summary>
    public TimeSpan WaitOf(WaitingTicket ticket) => SinceLastTurn(ticket) is var since && since < ticket.Waited ? since : ticket.Waited;

    /// <summary>Whether the last match of its address still waits for players.</summary>
    public bool IsAwaited(WaitingTicket ticket) => SinceLastTurn(ticket) == TimeSpan.Zero;

    /// <summary>Friends at several addresses have the first turn of these.</summary>
    TimeSpan SinceLastTurn(WaitingTicket ticket)
    {
        var players = GameModes.PlayersOfASide(ticket.GameMode) * 2;
        return ticket.Members.Max(userID => byAddress.TryGetValue(presence.AddressOf(userID), out var times) && times.Length >= players
            ? time.GetElapsedTime(times[players - 1], now)
            : TimeSpan.MaxValue);
    }

    void Group() => byAddress = awaited.Values.GroupBy(player => player.Address, player => player.At)
        .ToDictionary(address => address.Key, address => address.OrderDescending().Take(GameModes.LargestMatch).ToArray());
}
