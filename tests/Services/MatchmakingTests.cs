/*
 * Plays matchmaking through from search to match: guests open tickets over HTTP, alone or as a
 * party, and the tests read back who meets whom and on which server. Game servers are made known
 * through the settings given to TestBackend.Start, and the tests set off the matching themselves
 * with FindMatch or a pass of FindMatches. Silence and missing reports are played by moving
 * backend.Time, so the order of searching, advancing and matching decides each result.
 */
using System.Text.Json.Nodes;

namespace Tidehold.Services.Tests;

public sealed class MatchmakingTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the seats that
    /// another has taken.
    /// </summary>
    readonly TestGameServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Two_players_who_search_alone_meet_on_a_game_server()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var players = await backend.Guests(2);
        // WhenAll keeps the order of its tasks, so tickets[i] belongs to players[i] although the
        // searches run at once.
        var tickets = await Task.WhenAll(players.Select(player => Search(player, "gamemode.rank.1v1")));
        Assert.Null((await Status(players[0], tickets[0]))["matchID"]);

        await backend.FindMatch(players[0].ID);

        var status = await Status(players[0], tickets[0]);
        Assert.Equal(server.Address, (string)status["connection"]!);
        Assert.Equal((string)status["matchID"]!, (string)(await Status(players[1], tickets[1]))["matchID"]!);
        // A ticket is shown to its owner: the first player gets 404 for the second one's ticket,
        // as if there were none.
        Assert.Equal(404, (await Assert.ThrowsAsync<RefusedException>(() => Status(players[0], tickets[1]))).Status);
        // Once the match is found, the ticket can't be cancelled any more, and the player is told
        // why.
        Assert.Equal("Your match has been found.",
            (await Assert.ThrowsAsync<RefusedException>(() => players[0].Put($"/matchmaker/v1/ticket/{tickets[0]}/cancel"))).Message);

        var ongoing = await players[0].Get("/matchmaker/v1/match/ongoing");
        Assert.Equal("gamemode.rank.1v1", (string)ongoing["matchInfo"]!["gameMode"]!);
        Assert.Equal(tickets[0], (string)ongoing["ticket"]!["ticketMatchmakerID"]!);
        // The game server asks for several tickets at once. The IDs travel as a JSON array in the
        // query, so its quotes and brackets have to be escaped.
        var known = (await backend.GameServer.Get($"/api/v1/matchplay/mmticket?ticketIDs={Uri.EscapeDataString($"[\"{tickets[0]}\",\"{tickets[1]}\"]")}"))["tickets"]!.AsArray();
        // Who lands on which side is left open, so the names are sorted before they are compared.
        Assert.Equal(["BlueTeam", "RedTeam"], known.Select(ticket => (string)ticket!["teamName"]!).Order());
    }

    [Fact]
    public async Task Parties_stay_together_and_others_fill_their_side_up()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var players = await backend.Guests(6);
        // Players 0 and 1 make a party of two, and the other four search alone. Six players fill a
        // 3v3 exactly, so one of the four has to join the party's side.
        var party = (string)(await players[0].Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.3v3"))["pooling"]!["id"]!;
        await players[1].Put($"/matchmaker/v1/ticketpooling/{party}/join");
        await players[0].Post($"/matchmaker/v1/ticketpooling/{party}/requestmatch");
        foreach (var player in players[2..]) await Search(player, "gamemode.rank.3v3");

        await backend.FindMatch(players[0].ID);

        // The results come in the order of players, so the first two teams are those of the party.
        var teams = await Task.WhenAll(players.Select(async player => (string)(await player.Get("/matchmaker/v1/match/ongoing"))["ticket"]!["teamName"]!));
        Assert.Equal(teams[0], teams[1]);
        Assert.Equal([3, 3], teams.CountBy(team => team).Select(team => team.Value));
    }

    [Fact]
    public async Task A_match_goes_to_the_fullest_server_that_has_room_and_answers()
    {
        using var other = new TestGameServer();
        // Each real server holds two matches of 1v1. Nothing is expected to listen at the address
        // of the third, so a match sent there gets no answer.
        await using var backend = await TestBackend.Start([.. server.As("quiet", players: 4), .. other.As("busy", players: 4),
            "--GameServers:sunk:Address=127.0.0.1:1", $"--GameServers:sunk:Key={TestBackend.ServerKey}"]);
        // With the highest usage the dead server is the first choice by fullness, so the matches
        // below also show that the matchmaker goes on to the next one.
        await backend.GameServer.Post("/director/v1/gameserver/sunk/usage", new ServerUsageReport(50));
        await backend.GameServer.Post("/director/v1/gameserver/busy/usage", new ServerUsageReport(1));
        // A report for a server that is not in the settings is refused, even with a valid key.
        Assert.Equal(404, (await Assert.ThrowsAsync<RefusedException>(() =>
            backend.GameServer.Post("/director/v1/gameserver/pirate/usage", new ServerUsageReport(1)))).Status);

        var chosen = new List<string?>();
        for (var i = 0; i < 5; i++)
        {
            var players = await backend.Guests(2);
            foreach (var player in players) await Search(player, "gamemode.rank.1v1");
            // There is room for four matches.
            if (i < 4) await backend.FindMatch(players[0].ID);
            else await backend.Get<Matchmaker>().FindMatches();
            // Without a match there is no ticket here, so the fifth pair adds null to the list
            // instead of failing.
            chosen.Add((string?)(await players[0].Get("/matchmaker/v1/match/ongoing"))["ticket"]?["connection"]);
            backend.Time.Advance(TimeSpan.FromSeconds(1));
        }

        // The busy server takes matches until it is full, then the quiet one does: two each, and
        // nothing is left for the fifth pair.
        Assert.Equal([other.Address, other.Address, server.Address, server.Address, null], chosen);
    }

    [Fact]
    public async Task Who_vanishes_while_searching_keeps_nobody_waiting()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var players = await backend.Guests(3);
        var gone = await Search(players[0], "gamemode.rank.1v1");
        // The clock moves before the others search, so only the first player has been silent for
        // two minutes.
        backend.Time.Advance(TimeSpan.FromMinutes(2));
        foreach (var player in players[1..]) await Search(player, "gamemode.rank.1v1");

        // Removal has to come before the matching. It cancels the ticket of the vanished player,
        // which leaves the other two to meet each other.
        await backend.Get<Matchmaker>().RemoveOfflinePlayers();
        await backend.FindMatch(players[1].ID);

        Assert.NotNull((await Status(players[0], gone))["canceledAt"]);
    }

    [Fact]
    public async Task Who_is_silent_for_a_while_is_passed_over_until_he_is_heard_again()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var (silent, waiting) = (await backend.Guest(), await backend.Guest());
        var ticket = await Search(silent, "gamemode.rank.1v1");
        backend.Time.Advance(TimeSpan.FromSeconds(20));
        await Search(waiting, "gamemode.rank.1v1");

        // One pass is enough here, since no match may come of it: the only possible opponent has
        // been silent for 20 seconds.
        await backend.Get<Matchmaker>().FindMatches();
        Assert.Null((await waiting.Get("/matchmaker/v1/match/ongoing"))["ticket"]);

        // Asking for the status of his ticket counts as being heard, so the same ticket can be
        // matched again without a new search.
        await Status(silent, ticket);
        await backend.FindMatch(waiting.ID);
    }

    [Fact]
    public async Task A_party_that_searches_hears_whether_there_is_a_game_server()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var player = await backend.Guest();
        var party = (string)(await player.Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.1v1"))["pooling"]!["id"]!;
        await player.Post($"/matchmaker/v1/ticketpooling/{party}/requestmatch");
        Assert.False(await LacksServer());

        // Half a minute without a report is enough for the server to count as gone. A single
        // report brings it back, even one with no players.
        backend.Time.Advance(TimeSpan.FromSeconds(30));
        Assert.True(await LacksServer());
        await backend.GameServer.Post("/director/v1/gameserver/harbour/usage", new ServerUsageReport(0));
        Assert.False(await LacksServer());

        // Whether the field is there at all is the answer; its value is not looked at.
        async Task<bool> LacksServer() => (await player.Get("/matchmaker/v1/match/ongoing"))["lacksServer"] != null;
    }

    static async Task<string> Search(TestPlayer player, string mode) => (string)(await player.Post($"/matchmaker/v1/ticket?gameMode={mode}"))["ticketID"]!;

    static Task<JsonNode> Status(TestPlayer player, string ticket) => player.Get($"/matchmaker/v1/ticket/{ticket}/status");
}
