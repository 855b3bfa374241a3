/*
 * Tests how long a ticket counts as having waited once others from its address were served. The
 * theory drives Turns directly on a fake clock: tickets go in through Serve, players are named to
 * Update, and WaitOf gives the result. The fact puts the same rule through a whole backend with a
 * game server of ten seats. xUnit makes a new instance for each case, so clock, Presence and Turns
 * start afresh.
 */
using Microsoft.Extensions.Time.Testing;

namespace Tidehold.Services.Tests;

public sealed class TurnTests
{
    const string Hall = "203.0.113.9";

    readonly FakeTimeProvider time = new();
    readonly Presence presence;
    readonly Turns turns;

    public TurnTests()
    {
        // The first argument is null, so the theory can only take paths through Presence that do
        // without it.
        presence = new Presence(null!, time);
        turns = new Turns(presence, time);
    }

    [Theory]
    // Guests who never come to their match, and search on.
    [InlineData("gamemode.rank.1v1", 2, false, 0)]
    [InlineData("gamemode.rank.1v1", 2, true, 5)]
    // Ten who need one match together keep their place, although single players from elsewhere took some of its seats.
    [InlineData("gamemode.rank.5v5", 9, false, 60)]
    [InlineData("gamemode.rank.5v5", 10, false, 0)]
    public void An_address_waits_anew_when_its_players_for_one_match_have_come(string mode, int served, bool haveCome, int wait)
    {
        string[] players = [.. Enumerable.Range(0, served).Select(i => $"{i}")];
        var (neighbour, stranger) = (Search("neighbour", Hall, mode), Search("stranger", "198.51.100.1", mode));
        turns.Update([]);
        // The Select is lazy, so Search puts the players at Hall only while Serve enumerates it.
        // The loop below then moves them to the stranger's address, whose wait must still stay at
        // 60.
        turns.Serve(players.Select(userID => Search(userID, Hall, mode)));
        // On his way to the match a player may change his address.
        foreach (var userID in players) presence.Touch(userID, "198.51.100.1");

        turns.Update(players);
        time.Advance(TimeSpan.FromSeconds(5));
        // Players named again keep the neighbour's wait at 0; an empty list lets the 5 seconds
        // since the first Update count.
        turns.Update(haveCome ? [] : players);

        Assert.Equal(wait, turns.WaitOf(neighbour).TotalSeconds);
        Assert.Equal(60, turns.WaitOf(stranger).TotalSeconds);
        Assert.Equal(60, turns.WaitOf(Party(mode, "neighbour", "stranger")).TotalSeconds);
    }

    [Fact]
    public async Task Guests_who_never_come_keep_nobody_elsewhere_from_his_match()
    {
        using var server = new TestGameServer();
        await using var backend = await TestBackend.Start([.. server.As("harbour", players: 10), "--Proxies:0=127.0.0.1"]);
        var idle = await Guests(30, Hall, "gamemode.rank.1v1");
        // Guests without a match give null, which OfType drops.
        List<string> Open() => [.. idle.Select(guest => backend.MatchOf(guest.ID)).OfType<string>().Distinct()];
        await Patience.Until(() => Open().Count == 5, backend.Get<Matchmaker>().FindMatches, "a full server");
        backend.Time.Advance(TimeSpan.FromSeconds(1));
        // At two a match, five matches fill the ten seats and 20 guests search on with older
        // tickets than these friends, who need all ten seats at once.
        var friends = await Guests(10, "198.51.100.1", "gamemode.rank.5v5");
        await backend.Get<Matchmaker>().FindMatches();

        // The seats are freed one match after the other.
        foreach (var match in Open())
        {
            backend.Time.Advance(TimeSpan.FromSeconds(1));
            await backend.GameServer.Post("/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(match, 2000, "nobody came"));
            await backend.Get<Matchmaker>().FindMatches();
        }

        await backend.FindMatch(friends[0].ID);
        Assert.Single(friends.Select(friend => backend.MatchOf(friend.ID)).Distinct());

        async Task<TestPlayer[]> Guests(int count, string address, string mode)
        {
            var http = new HttpClient { BaseAddress = backend.Http.BaseAddress };
            http.DefaultRequestHeaders.Add("X-Forwarded-For", address);
            var guests = await Task.WhenAll(Enumerable.Range(0, count).Select(_ => TestPlayer.SignUp(http)));
            foreach (var guest in guests) await guest.Post($"/matchmaker/v1/ticket?gameMode={mode}");
            return guests;
        }
    }

    WaitingTicket Search(string userID, string address, string mode)
    {
        presence.Touch(userID, address);
        return Party(mode, userID);
    }

    static WaitingTicket Party(string mode, params string[] userIDs) =>
        new() { ID = "", GameMode = mode, Members = userIDs, MMR = 0, Waited = TimeSpan.FromMinutes(1) };
}
