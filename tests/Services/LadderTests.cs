/*
 * Compares two ways of finding a player's position, the leaderboard and the profile, after many
 * changes to the table.
 */
using Dapper;

namespace Tidehold.Services.Tests;

public sealed class LadderTests
{
    [Fact]
    public async Task Every_position_is_the_one_on_the_leaderboard_whoever_comes_moves_or_goes()
    {
        await using var backend = await TestBackend.Start();
        var (database, dice) = (backend.Get<Database>(), new Random(7));
        // The seed is fixed, so each run sees the same data. With i % 20, fifteen players share
        // each rating, so both ways must also break ties alike.
        await database.Write(db => db.Execute("INSERT INTO players (userID, name, mmr) VALUES (@id, @id, @mmr)",
            Enumerable.Range(0, 300).Select(i => new { id = $"{dice.Next():x8}", mmr = i % 20 })));
        for (var i = 0; i < 200; i++)
            await database.Write(db => db.Execute("UPDATE players SET mmr = @mmr WHERE userID = (SELECT userID FROM players ORDER BY userID LIMIT 1 OFFSET @which)",
                new { mmr = dice.Next(1, 25), which = dice.Next(300) }));
        // The ids are hexadecimal numbers below 2^31, so they begin with 0 to 7, and this removes
        // about one in eight.
        await database.Write(db => db.Execute("DELETE FROM players WHERE userID < '1'"));

        var board = backend.Get<Leaderboards>().Read("mmr", 1, 200);

        Assert.All(board, entry => Assert.Equal(entry.rank, backend.Get<Profiles>().Get(entry.userID!).currentPositionOnMMRLeaderboard));
    }
}
