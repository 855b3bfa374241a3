/*
 * Tests the game server's side of the backend, RemoteRoomBackend, against a real one over HTTP.
 * Its methods are routines that a GameClient runs step by step: Start sets one going, and Until
 * keeps the client running until a condition holds. One test reports a result before the backend
 * is there, the other asks for tickets, profiles and matches.
 */
using Tidehold.Game.Net;

namespace Tidehold.Services.Tests;

public sealed class RemoteRoomBackendTests
{
    [Fact]
    public async Task A_result_waits_for_a_backend_that_is_away_and_names_things_by_the_backends_ids()
    {
        // The address is settled before anything listens on it, as the client needs it first and
        // the backend has to start on the same one later.
        var url = $"http://127.0.0.1:{FreePort.Find()}";
        using var server = new GameClient(url, TestBackend.ServerKey, "server");
        var remote = new RemoteRoomBackend(server.Service, "harbour", server.Peer.Log);
        var stat = new MatchPlayUserStat { userID = "guest", heroID = "hero.axolt", items = ["", "no such item"], win = true, mmr = 1 };
        var reporting = server.Start(remote.ReportMatchEnd(new MatchEndReport(
            "m1", "BlueTeam", [new MatchUserPreparation { userID = "guest", heroID = "hero.axolt" }], DateTime.Now, DateTime.Now, [stat])));
        // Waiting for a failed attempt in the log makes sure that the report was really sent into
        // the void before the backend starts.
        await server.Until(() => server.Log.Any(line => line.Contains("The result of match m1: success : False")));

        await using var backend = await TestBackend.Start("--urls", url, $"--GameServers:harbour:Key={TestBackend.ServerKey}");
        // Nobody reports again, so the routine ends only because it keeps trying by itself.
        await server.Until(() => reporting.HasEnded);

        var player = await backend.Guest();
        var stored = (await player.Get("/api/v1/matchstat/history?userID=guest"))["history"]![0]!;
        Assert.Equal("m1", (string)stored["matchPlay"]!["matchID"]!);
        // The unknown item becomes an empty ID but keeps its place, so the list still has two
        // entries.
        Assert.Equal("""["",""]""", stored["userStats"]![0]!["items"]!.ToJsonString());
    }

    [Fact]
    public async Task Tickets_and_profiles_are_found_or_the_reason_is_told()
    {
        await using var backend = await TestBackend.Start($"--GameServers:harbour:Key={TestBackend.ServerKey}");
        using var server = new GameClient(backend.Url, TestBackend.ServerKey, "server");
        var remote = new RemoteRoomBackend(server.Service, "harbour", server.Peer.Log);
        var player = await backend.Guest();
        var ticketID = (string)(await player.Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1"))["ticketID"]!;

        Assert.Equal(ticketID, (await Ask<MMTicket>(answer => remote.GetMMTicket(ticketID, answer))).Found?.ticketMatchmakerID);
        Assert.Equal(player.ID, (await Ask<TDHUserProfile>(answer => remote.GetUserProfile(player.ID, answer))).Found?.userID);
        // When nothing is found, the answer is null together with the backend's own message.
        Assert.Equal((null, "There is no such match."), await Ask<MMMatchInfo>(answer => remote.GetMMMatchInfo("m1", answer)));

        // Turns a routine that answers through a callback into a task. The answers are collected
        // in a list, so one that never comes or comes twice fails the test.
        async Task<(T? Found, string? Why)> Ask<T>(Func<Action<T?, string?>, IEnumerator<Wait>> ask) where T : class
        {
            var answers = new List<(T?, string?)>();
            var asking = server.Start(ask((found, why) => answers.Add((found, why))));
            await server.Until(() => asking.HasEnded);
            return Assert.Single(answers);
        }
    }
}
