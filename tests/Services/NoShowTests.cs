/*
 * Checks that addresses whose players are matched but never turn up are served last, without
 * punishing a crowd that shares one address and mostly does come. The first test drives NoShows
 * directly: Expect names the matched tickets, Update the players still missing, and ComesLast
 * judges a waiting ticket by the addresses that Presence knows. The other two run the whole
 * backend and give guests their address through a forwarded header.
 */
using Microsoft.Extensions.Time.Testing;

namespace Tidehold.Services.Tests;

public sealed class NoShowTests
{
    /// <summary>
    /// Both come from ranges reserved for documentation, so they belong to no real network.
    /// </summary>
    const string Hall = "203.0.113.9", Home = "198.51.100.1";

    /// <summary>
    /// A whole match is two players in 1v1 and ten in 5v5. Each mode is tried with one missing
    /// player too few and with just enough.
    /// </summary>
    [Theory]
    [InlineData("gamemode.rank.1v1", 1, false)]
    [InlineData("gamemode.rank.1v1", 2, true)]
    [InlineData("gamemode.rank.5v5", 9, false)]
    [InlineData("gamemode.rank.5v5", 10, true)]
    public void An_address_comes_last_while_a_whole_match_of_it_has_not_come(string mode, int late, bool comesLast)
    {
        var time = new FakeTimeProvider();
        var presence = new Presence(null!, time);
        // Both objects share one clock, so a single Advance ages what each of them remembers.
        var noShows = new NoShows(presence, time);
        string[] players = [.. Enumerable.Range(0, late).Select(i => $"{i}")];
        foreach (var userID in players) presence.Touch(userID, Hall);
        // The neighbour is never expected in a match. Whatever is held against him comes from his
        // address alone.
        presence.Touch("neighbour", Hall);
        presence.Touch("stranger", Home);

        noShows.Expect(players.Select(userID => Search(userID)));
        // Nobody is reported missing yet, so being expected does not count against the address.
        noShows.Update([]);
        Assert.False(noShows.ComesLast(Search("neighbour")));
        // From elsewhere they would otherwise count there.
        foreach (var userID in players) presence.Touch(userID, Home);
        noShows.Update(players);

        Assert.Equal(comesLast, noShows.ComesLast(Search("neighbour")));
        // The missing players have moved to this address by now, yet they still count where they
        // were when they were matched.
        Assert.False(noShows.ComesLast(Search("stranger")));
        // One member from another address is enough to spare the whole ticket.
        Assert.False(noShows.ComesLast(Search("neighbour", "stranger")));
        // Most of a school come to their matches.
        string[] pupils = [.. Enumerable.Range(0, late + 1).Select(i => $"pupil {i}")];
        // There is one pupil more than there are missing players, for example 11 against 10. The
        // pupils are expected but not in the list given to Update, so they count as having come.
        foreach (var userID in pupils) presence.Touch(userID, Hall);
        noShows.Expect(pupils.Select(userID => Search(userID)));
        noShows.Update(players);
        Assert.False(noShows.ComesLast(Search("neighbour")));
        // They still count while the matches of the others wait in vain.
        time.Advance(TimeSpan.FromSeconds(61));
        noShows.Update(players);
        Assert.False(noShows.ComesLast(Search("neighbour")));
        time.Advance(TimeSpan.FromSeconds(61));
        noShows.Update([]);
        Assert.False(noShows.ComesLast(Search("neighbour")));

        WaitingTicket Search(params string[] userIDs) => new() { ID = "", GameMode = mode, Members = userIDs, MMR = 0, Waited = TimeSpan.Zero };
    }

    [Fact]
    public async Task Guests_who_never_come_keep_nobody_elsewhere_from_his_match()
    {
        using var server = new TestGameServer();
        // The requests of the test come from the loopback address. Naming it as a proxy lets the
        // backend take the guests' addresses from the header.
        await using var backend = await TestBackend.Start([.. server.As("harbour", players: 10), "--Proxies:0=127.0.0.1"]);
        var idle = await Guests(backend, 30, Hall, "gamemode.rank.1v1");
        List<string> Open() => [.. idle.Select(guest => backend.MatchOf(guest.ID)).OfType<string>().Distinct()];
        // Five matches of two fill the ten seats, which leaves 20 idle guests waiting for any seat
        // that gets free.
        await Patience.Until(() => Open().Count == 5, backend.Get<Matchmaker>().FindMatches, "a full server");
        Wait(30);
        // These ten need every seat of the server at once. If the idle guests took each freed pair
        // of seats, the friends would never fit in.
        var friends = await Guests(backend, 10, Home, "gamemode.rank.5v5");
        await backend.Get<Matchmaker>().FindMatches();

        // The seats are freed one match after the other.
        foreach (var match in Open())
        {
            Wait(1);
            await backend.GameServer.Post("/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(match, 2000, "nobody came"));
            await backend.Get<Matchmaker>().FindMatches();
        }

        await backend.FindMatch(friends[0].ID);
        Assert.Single(friends.Select(friend => backend.MatchOf(friend.ID)).Distinct());

        // The idle guests search on, as their client would.
        void Wait(int seconds)
        {
            backend.Time.Advance(TimeSpan.FromSeconds(seconds));
            // This has to follow the Advance, or the idle guests would fall silent and be passed
            // over for that reason, which would prove nothing about their address.
            foreach (var guest in idle) backend.Get<Presence>().Touch(guest.ID, Hall);
        }
    }

    [Fact]
    public async Task Players_who_are_in_their_match_speak_for_their_neighbours()
    {
        using var server = new TestGameServer();
        await using var backend = await TestBackend.Start([.. server.As("harbour", players: 8), "--Proxies:0=127.0.0.1"]);
        var pupils = await Guests(backend, 6, Hall, "gamemode.rank.1v1");
        foreach (var pupil in pupils) await backend.FindMatch(pupil.ID);
        // Four of the six pupils enter their matches; the two in the first pupil's match stay
        // away. That is a whole match missing, but more have come than not.
        foreach (var pupil in pupils.Where(pupil => backend.MatchOf(pupil.ID) != backend.MatchOf(pupils[0].ID)))
        {
            var pass = (string?)(await pupil.Get("/matchmaker/v1/match/ongoing"))["ticket"]!["pass"];
            await backend.GameServer.Post("/director/v1/gameserver/harbour/entry", new PassRedemption(pass, "first"));
        }
        // This gives the two who stayed away time to be late before the neighbours search.
        backend.Time.Advance(TimeSpan.FromSeconds(30));

        // There is room for one match more.
        var neighbours = await Guests(backend, 2, Hall, "gamemode.rank.1v1");
        // The neighbours have waited longer, so they are first in line unless their address is put
        // last.
        backend.Time.Advance(TimeSpan.FromMilliseconds(500));
        var strangers = await Guests(backend, 2, Home, "gamemode.rank.1v1");
        await Patience.Until(() => neighbours.Concat(strangers).Any(waiting => backend.MatchOf(waiting.ID) != null), backend.Get<Matchmaker>().FindMatches, "the last match");

        // Six of the eight seats are taken, so only one pair can be matched. Had the address come
        // last, it would be the strangers.
        Assert.NotNull(backend.MatchOf(neighbours[0].ID));
    }

    static async Task<TestPlayer[]> Guests(TestBackend backend, int count, string address, string mode)
    {
        var http = new HttpClient { BaseAddress = backend.Http.BaseAddress };
        http.DefaultRequestHeaders.Add("X-Forwarded-For", address);
        var guests = await Task.WhenAll(Enumerable.Range(0, count).Select(_ => TestPlayer.SignUp(http)));
        // The guests search one after the other, so their tickets are opened in the order of the
        // array.
        foreach (var guest in guests) await guest.Post($"/matchmaker/v1/ticket?gameMode={mode}");
        return guests;
    }
}
