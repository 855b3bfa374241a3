/*
 * Kills a backend process in the middle of many writes and checks that a second one, started on
 * the same folder, still knows each win that was acknowledged. The players report wins in parallel
 * and count the answers until the kill breaks their connections. The folder is all that the two
 * processes share, so it is deleted only after the test.
 */
namespace Tidehold.Services.Tests;

public sealed class CrashTests : IDisposable
{
    const int Players = 24, ReportsBeforeTheEnd = 600;

    readonly string data = Directory.CreateTempSubdirectory("crash").FullName;

    public void Dispose() => Directory.Delete(data, recursive: true);

    [Fact]
    public async Task What_was_acknowledged_is_there_after_the_backend_was_killed()
    {
        var key = $"--GameServers:harbour:Key={TestBackend.ServerKey}";
        var acknowledged = new Dictionary<TestPlayer, int>();
        using (var backend = await BackendProcess.Start(data, key))
        {
            var players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => TestPlayer.SignUp(backend.Http)));
            var reports = 0;
            // A player sends his next report only after the last was answered, so at most one of
            // his is open when the backend dies.
            var counts = await Task.WhenAll(players.Select(player => Task.Run(async () =>
            {
                var wins = 0;
                try
                {
                    while (true)
                    {
                        await Win(backend, player);
                        wins++;
                        // Increment gives each caller a different number, so just one task sees
                        // 600 and kills the backend, while the others are still sending.
                        if (Interlocked.Increment(ref reports) == ReportsBeforeTheEnd) backend.Kill();
                    }
                }
                catch (Exception e) when (e is HttpRequestException or IOException)
                {
                    return wins;
                }
            })));
            for (var i = 0; i < Players; i++) acknowledged[players[i]] = counts[i];
        }
        Assert.True(acknowledged.Values.Sum() >= ReportsBeforeTheEnd);

        using var again = await BackendProcess.Start(data, key);
        foreach (var (player, wins) in acknowledged)
        {
            // The copy keeps the player's session and only changes the address, so the session
            // must have outlived the kill too.
            var profile = (await (player with { Http = again.Http }).Get("/api/v1/me/profile"))["profile"]!;
            // The last report of each may have been stored without an answer.
            Assert.InRange((int)profile["numberOfWins"]!, wins, wins + 1);
        }
    }

    /// <summary>
    /// Reports as the game server, with its key. A new match ID each time makes each report a match
    /// of its own.
    /// </summary>
    static Task Win(BackendProcess backend, TestPlayer player) => new TestPlayer(backend.Http) { Key = TestBackend.ServerKey }.Post(
        "/api/v1/matchplay/matchend", new MatchEndReport(Guid.NewGuid().ToString(), "BlueTeam", [], DateTime.Now, DateTime.Now,
            [new MatchPlayUserStat { userID = player.ID, win = true, mmr = 1 }]));
}
