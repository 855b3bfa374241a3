using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// The three orders of players: by mmr, by highest mmr, and by matches won.
/// A player with 0 is not listed. Ties are ordered by user id, so that every rank is given once.
/// </summary>
sealed class Leaderboards(Database database)
{
    const int MostAtOnce = 200;

    public List<LeaderboardEntry> Read(string board, int startRank, int count)
    {
        var column = board switch
        {
            "overall" => "wins",
            "rank" => "highestMMR",
            "mmr" => "mmr",
            _ => throw Refusal.Missing("There is no such leaderboard."),
        };
        Refusal.Unless(startRank > 0 && count is > 0 and <= MostAtOnce, $"1 to {MostAtOnce} ranks can be read at once, from 1 on.");
        return database.Read(db => db.Query<string>(
            $"SELECT userID FROM players WHERE {column} > 0 ORDER BY {column} DESC, userID LIMIT @count OFFSET @startRank - 1",
            new { startRank, count }).Select((userID, i) => new LeaderboardEntry { userID = userID, rank = startRank + i }).ToList());
    }

    /// <summary>SQL for the position of a row of players on the ladder, 0 for none.</summary>
    public const string Position = """
        CASE WHEN p.mmr > 0 THEN 1
            + (SELECT count(*) FROM players o WHERE o.mmr > 0 AND o.mmr > p.mmr)
            + (SELECT count(*) FROM players o WHERE o.mmr > 0 AND o.mmr = p.mmr AND o.userID < p.userID)
        ELSE 0 END
        """;

    public static void KeepBestPosition(SqliteConnection db, string userID) => db.Execute($"""
        UPDATE players AS p SET bestPosition = CASE WHEN bestPosition = 0 THEN {Position} ELSE MIN(bestPosition, {Position}) END
        WHERE userID = @userID AND mmr > 0
        """, new { userID });
}
