namespace Tidehold.Services;

/// <summary>
/// The addresses whose players get matches and don't come to them, while others wait for those seats. Their searches come
/// last, so whoever searches with many idle guests holds up only himself.
/// </summary>
sealed class NoShows(Presence presence, TimeProvider time)
{
    /// <summary>From the end of the match to which a player didn't come.</summary>
    static readonly TimeSpan lateKeptFor = TimeSpan.FromMinutes(1);

    /// <summary>From the moment a match is found. With less, those who came would be forgotten before those who didn't.</summary>
    static readonly TimeSpan keptFor = TimeSpan.FromMinutes(3);

    /// <summary>By player: the address from which he searched, as he may change it afterwards.</summary>
    readonly Dictionary<string, (string Address, long At, bool IsLate)> players = [];

    Dictionary<string, int> lateByAddress = [];

    /// <summary>These have got a match.</summary>
    public void Expect(IEnumerable<WaitingTicket> tickets)
    {
        foreach (var userID in tickets.SelectMany(ticket => ticket.Members)) players[userID] = (presence.AddressOf(userID), time.GetTimestamp(), IsLate: false);
    }

    /// <param name="late">Everybody who should have come to his match by now.</param>
    public void Update(IEnumerable<string> late)
    {
        foreach (var userID in late)
            players[userID] = (players.TryGetValue(userID, out var known) ? known.Address : presence.AddressOf(userID), time.GetTimestamp(), IsLate: true);
        foreach (var (userID, player) in players)
            if (time.GetElapsedTime(player.At) > (player.IsLate ? lateKeptFor : keptFor)) players.Remove(userID);
        // Of many honest players some always fail to come.
        lateByAddress = players.Values.GroupBy(player => player.Address, player => player.IsLate)
            .Select(address => (address.Key, Late: address.Count(isLate => isLate), All: address.Count()))
            .Where(address => address.Late * 2 >= address.All)
            .ToDictionary(address => address.Key, address => address.Late);
    }

    /// <summary>Whether a whole match's players, and half of all, have failed to come from the ticket's address. Friends at several have the best of these.</summary>
    public bool ComesLast(WaitingTicket ticket) => ticket.Members.All(userID =>
        lateByAddress.GetValueOrDefault(presence.AddressOf(userID)) >= GameModes.PlayersOfASide(ticket.GameMode) * 2);
}
