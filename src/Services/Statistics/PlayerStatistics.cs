/*
 * Adds up a player's rows in plays on request and stores no totals. One query makes the sums for
 * the summary; another counts matches per hero, from which the favourites and classes are worked
 * out in memory with the catalogue. The history joins each play to its match and parses the stored
 * JSON only when the result is enumerated, after the connection is closed.
 */
using System.Text.Json;

namespace Tidehold.Services;

/// <summary>What a player's matches add up to.</summary>
sealed class PlayerStatistics(Database database, Catalogue catalogue)
{
    const int LongestHistory = 20, TopHeroes = 3;

    /// <summary>
    /// Without matches SUM gives NULL, which COALESCE turns into 0. NULLIF avoids a division by
    /// zero for a player with no ranked match: 3 wins in 4 ranked matches give 75.0, none in none
    /// 0.0.
    /// </summary>
    public MatchPlayUserStatSummary Summary(string userID) => database.Read(db => db.QuerySingle<MatchPlayUserStatSummary>("""
        SELECT COALESCE(SUM(winMVP), 0) totalWinMVP, COALESCE(SUM(loseMVP), 0) totalLoseMVP, COALESCE(SUM(doubleKill), 0) totalDoubleKill,
            COALESCE(SUM(tripleKill), 0) totalTrippleKill, COALESCE(SUM(quadraKill), 0) totalQuadraKill,
            COALESCE(SUM(pentaKill), 0) totalPentaKill, COALESCE(SUM(ace), 0) totalAce,
            COALESCE(100.0 * SUM(win AND ranked) / NULLIF(SUM(ranked), 0), 0.0) winRateRankMatchInPercent
        FROM plays WHERE userID = @userID
        """, new { userID }));

    public MatchPlayUserStatOverall Overall(string userID)
    {
        var heroes = database.Read(db => db.Query<(string ID, int Count)>(
            "SELECT heroID, count(*) FROM plays WHERE userID = @userID AND heroID <> '' GROUP BY heroID ORDER BY 2 DESC, heroID",
            new { userID }).AsList());
        // Heroes below the top three count here too, so the ratios needn't add up to 1: 5, 3, 1
        // and 1 matches give 0.5, 0.3 and 0.1.
        var total = heroes.Sum(hero => hero.Count);
        return new MatchPlayUserStatOverall
        {
            top3HeroPickings = [.. heroes.Take(TopHeroes).Select(hero => new Top3HeroPickingInfo
            {
                summary = new UserHeroPickingSummary { heroID = hero.ID },
                ratio = (float)hero.Count / total,
            })],
            heroClassPickings = [.. heroes
                .Select(hero => (Class: catalogue.ClassOf(hero.ID), hero.Count))
                .Where(hero => hero.Class != null)
                .GroupBy(hero => hero.Class!.Value, hero => hero.Count)
                .Select(group => new HeroClassPickingInfo { heroClass = group.Key, count = group.Sum() })],
        };
    }

    /// <summary>Newest first, just as the results were stored.</summary>
    public IEnumerable<JsonElement> History(string userID) => database.Read(db => db.Query<string>("""
        SELECT m.history FROM plays p JOIN matches m ON m.id = p.matchID
        WHERE p.userID = @userID ORDER BY p.endedAt DESC LIMIT @LongestHistory
        """, new { userID, LongestHistory }).AsList()).Select(text => JsonElement.Parse(text));
}
