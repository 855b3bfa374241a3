using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// The three orders of players: by mmr, by highest mmr, and by matches won.
/// A player with 0 is not listed. Ties are ordered by user id, so that every rank is given once.
/// </summary>
sealed class Leaderboards(Database database)
{
    const int MostAtOnce = 200, LastListed = 10_000;

    const string Page = "LIMIT @count OFFSET @startRank - 1";

    public List<LeaderboardEntry> Read(string board, int startRank, int count)
    {
        var players = board switch
        {
            "overall" => $"SELECT userID FROM players WHERE wins > 0 ORDER BY wins DESC, userID {Page}",
            "rank" => $"SELECT userID FROM players WHERE highestMMR > 0 ORDER BY highestMMR DESC, userID {Page}",
            "mmr" => $"SELECT userID FROM players WHERE mmr > 0 ORDER BY mmr DESC, userID {Page}",
            _ => throw Refusal.Missing("There is no such leaderboard."),
        };
        Refusal.Unless(startRank is > 0 and <= LastListed && count is > 0 and <= MostAtOnce,
            $"1 to {MostAtOnce} ranks can be read at once, of the first {LastListed}.");
        return database.Read(db => db.Query<string>(players, new { startRank, count })
            .Select((userID, i) => new LeaderboardEntry { userID = userID, rank = startRank + i }).ToList());
    }

    /// <summary>
    /// SQL for the position of a row of players on the ladder, 0 for none. Of those with the same mmr a thousand are told apart:
    /// nobody's position may take longer the more players there are.
    /// </summary>
    public const string Position = """
        CASE WHEN p.mmr > 0 THEN 1
            + (SELECT COALESCE(SUM(players), 0) FROM ladder WHERE mmr > p.mmr)
            + (SELECT count(*) FROM (SELECT 1 FROM players o WHERE o.mmr > 0 AND o.mmr = p.mmr AND o.userID < p.userID LIMIT 1000))
        ELSE 0 END
        """;

    public static void KeepBestPosition(SqliteConnection db, string userID) => db.Execute($"""
        UPDATE players AS p SET bestPosition = CASE WHEN bestPosition = 0 THEN {Position} ELSE MIN(bestPosition, {Position}) END
        WHERE userID = @userID AND mmr > 0
        """, new { userID });
}
