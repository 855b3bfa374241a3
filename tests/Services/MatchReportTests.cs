/*
 * Checks what a game server's reports do to matches, profiles, statistics and players' tickets,
 * and who may send them. Play brings two guests into a running 1v1 match on the server named
 * "harbour" and returns its id, and Report builds a result for that id. The tests then post as the
 * game server and read the effects back through the players' own requests. Time is moved by hand
 * where silence matters, and EndLost is called directly.
 */
namespace Tidehold.Services.Tests;

public sealed class MatchReportTests : IDisposable
{
    readonly TestGameServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task A_result_counts_once_and_everything_follows_from_it()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var (winner, loser, match) = await Play(backend);
        // The hero is looked up in the player's own list, because reports refer to it by id and
        // not by sku.
        var hero = (string)(await winner.Get("/api/v1/hero/"))["heroes"]!.AsArray().Single(hero => (string)hero!["sku"]! == "hero.tazia")!["id"]!;
        var report = Report(match, "BlueTeam",
            new MatchPlayUserStat { userID = winner.ID, heroID = hero, win = true, winMVP = true, killCount = 9, doubleKillCount = 2, ace = 1, mmr = 6, items = ["x"] },
            new MatchPlayUserStat { userID = loser.ID, heroID = hero, loseMVP = true, mmr = 1 },
            // Nobody played these.
            new MatchPlayUserStat { heroID = hero }, new MatchPlayUserStat { userID = "", heroID = hero });

        // The same report is sent three times, as a server might that repeats an unanswered
        // request. Below, the profile must show one round and one win, not three.
        for (var i = 0; i < 3; i++) await backend.GameServer.Post("/api/v1/matchplay/matchend", report);

        var profile = (await loser.Get($"/api/v1/user/{winner.ID}/profile"))["profile"]!;
        // In order: rating, highest rating, current and best position, rounds, wins and losses.
        Assert.Equal((6, 6, 1, 1, 1, 1, 0), ((int)profile["mmr"]!, (int)profile["highestMMR"]!, (int)profile["currentPositionOnMMRLeaderboard"]!,
            (int)profile["bestPositionOnMMRLeaderboard"]!, (int)profile["numberOfPlayedRounds"]!, (int)profile["numberOfWins"]!, (int)profile["numberOfLoses"]!));
        var honours = (await loser.Get($"/api/v1/matchstat/summary?userID={winner.ID}"))["statSummary"]!;
        Assert.Equal((1, 2, 1, 100f), ((int)honours["totalWinMVP"]!, (int)honours["totalDoubleKill"]!, (int)honours["totalAce"]!, (float)honours["winRateRankMatchInPercent"]!));
        var overall = (await loser.Get($"/api/v1/matchstat/overall?userID={winner.ID}"))["overall"]!;
        // Comparing the whole JSON also shows that the two nameless rows left no trace: one hero
        // with a ratio of 1, picked once.
        Assert.Equal($$"""{"top3HeroPickings":[{"summary":{"heroID":"{{hero}}"},"ratio":1}],"heroPickingClass":[{"class":201,"count":1}]}""", overall.ToJsonString());

        // The winner asks for the loser's history, yet the first stats in it are the winner's own
        // nine kills, so an entry carries the whole match and keeps the report's order.
        var entry = Assert.Single((await winner.Get($"/api/v1/matchstat/history?userID={loser.ID}"))["history"]!.AsArray())!;
        Assert.Equal("gamemode.rank.1v1", (string)entry["matchPlay"]!["gameMode"]!);
        // A millisecond of tolerance, since the time has been through text and may have lost its
        // finest digits.
        Assert.Equal(report.matchEndedAt, API.Utility.ParseRFC3339Datetime((string)entry["matchPlay"]!["EndedAt"]!), TimeSpan.FromMilliseconds(1));
        Assert.Equal(9, (int)entry["userStats"]![0]!["killCount"]!);

        // Both players stand on the boards for mmr and rank, the winner first, but only the winner
        // is on the overall board.
        foreach (var (board, order) in new[] { ("mmr", new[] { winner.ID, loser.ID }), ("rank", [winner.ID, loser.ID]), ("overall", [winner.ID]) })
            Assert.Equal(order, (await loser.Get($"/api/v1/matchstat/leaderboard/{board}?startRank=1&count=100"))["entries"]!.AsArray().Select(row => (string)row!["userID"]!));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task The_end_of_a_match_lets_its_players_search_again(bool played)
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        var (one, other, match) = await Play(backend);
        Assert.NotNull((await one.Get("/matchmaker/v1/match/ongoing"))["ticket"]);

        // An aborted match comes through the same address as a finished one. It must free the
        // players, but add no round to the profile.
        if (played) await backend.GameServer.Post("/api/v1/matchplay/matchend", Report(match, "NONE_MatchAbort", new MatchPlayUserStat { userID = one.ID, mmr = 1 }));
        else await backend.GameServer.Post("/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(match, 1000, "Client unable to connect to game server."));

        Assert.Equal("{}", (await one.Get("/matchmaker/v1/match/ongoing")).ToJsonString());
        Assert.Equal(0, (int)(await one.Get("/api/v1/me/profile"))["profile"]!["numberOfPlayedRounds"]!);
        // Post throws if the backend refuses, so coming back from this call shows that the player
        // may search again.
        await one.Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1");
    }

    [Theory]
    [InlineData("harbour", true, true)]
    [InlineData("harbour", false, false)]
    [InlineData("other", true, false)]
    public async Task A_match_lasts_only_while_its_own_server_reports_it(string reporter, bool holdsIt, bool lasts)
    {
        // The second server has room for nobody, so the match surely lands on "harbour" and a
        // report by "other" is a report by the wrong server.
        await using var backend = await TestBackend.Start([.. server.As("harbour"), .. server.As("other", players: 0)]);
        var (one, _, match) = await Play(backend);

        // Two rounds, at 0 and 40 seconds, in which the match must still stand in all three cases.
        for (var seconds = 0; seconds < 80; seconds += 40)
        {
            await backend.Get<Matches>().EndLost();
            Assert.NotNull((await one.Get("/matchmaker/v1/match/ongoing"))["ticket"]);
            await backend.GameServer.Post($"/director/v1/gameserver/{reporter}/usage", new ServerUsageReport(2, holdsIt ? [match] : []));
            backend.Time.Advance(TimeSpan.FromSeconds(40));
        }
        // Now 80 seconds have passed since the start. With the right reports the last sign of the
        // match is 40 seconds old and it stays; without them nothing has vouched for it in 80
        // seconds and it ends.
        await backend.Get<Matches>().EndLost();

        Assert.Equal(lasts, (await one.Get("/matchmaker/v1/match/ongoing"))["ticket"] != null);
    }

    [Fact]
    public async Task The_backend_is_played_on_while_a_window_is_open_or_a_match_runs()
    {
        await using var backend = await TestBackend.Start(server.As("harbour"));
        Assert.Equal((false, ""), await Usage());
        using (await backend.Listen(await backend.Guest())) Assert.Equal((true, ""), await Usage());
        // The backend may notice the closed socket a little later, so the test waits for the
        // connection count before it goes on.
        await Patience.Until(() => backend.Get<ChatConnections>().Count == 0);

        var (_, _, match) = await Play(backend);
        // isPlayed stays false during a match when no window is open, so whoever asks has to look
        // at both values.
        Assert.Equal((false, match), await Usage());
        await backend.GameServer.Post("/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(match, 1000, "Lost."));
        Assert.Equal((false, ""), await Usage());

        async Task<(bool IsPlayed, string Matches)> Usage()
        {
            var usage = await backend.GameServer.Get("/director/v1/usage");
            return ((bool)usage["isPlayed"]!, string.Join(' ', usage["matches"]!.AsArray()));
        }
    }

    [Fact]
    public async Task Only_a_game_server_with_its_key_reports_or_looks_tickets_up()
    {
        // Two setups: one backend whose servers have different keys, and one whose server is
        // configured without a key.
        await using var withKey = await TestBackend.Start([.. server.As("harbour"), "--GameServers:other:Address=127.0.0.1:1", "--GameServers:other:Key=of its own"]);
        await using var without = await TestBackend.Start("--GameServers:harbour:Address=127.0.0.1:1");
        var player = await withKey.Guest();
        // The key of "harbour" is valid, but not for another server's name, so a key speaks only
        // for its own server.
        Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() =>
            withKey.GameServer.Post("/director/v1/gameserver/other/usage", new ServerUsageReport(100)))).Status);

        // Covers a player without a key, with an empty one and with a wrong one, and then the
        // backend without a configured key, where not even the caller acting as game server gets
        // in.
        foreach (var asks in new[] { player, player with { Key = "" }, player with { Key = "guess" }, without.GameServer, without.GameServer with { Key = "" } })
        {
            Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() => asks.Get("/api/v1/matchplay/mmticket?ticketIDs=[]"))).Status);
            Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() => asks.Post("/director/v1/gameserver/harbour/usage", new ServerUsageReport(100)))).Status);
            Assert.Equal(403, (await Assert.ThrowsAsync<RefusedException>(() =>
                asks.Post("/api/v1/matchplay/matchend", Report("m", "BlueTeam", new MatchPlayUserStat { userID = player.ID, mmr = 999 })))).Status);
        }
    }

    static async Task<(TestPlayer, TestPlayer, string)> Play(TestBackend backend)
    {
        var players = await backend.Guests(2);
        foreach (var player in players) await player.Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1");
        await backend.FindMatch(players[0].ID);
        // The order of the pair is only that of sign-up. Who wins is decided by the report that
        // the test writes.
        return (players[0], players[1], (string)(await players[0].Get("/matchmaker/v1/match/ongoing"))["matchInfo"]!["matchID"]!);
    }

    /// <summary>
    /// The times make it a match of twenty minutes that ends now.
    /// </summary>
    static MatchEndReport Report(string match, string winner, params List<MatchPlayUserStat> stats) =>
        new(match, winner, [], DateTime.Now.AddMinutes(-20), DateTime.Now, stats);
}
