/*
 * Maps the read-only routes under /matchstat to PlayerStatistics and Leaderboards, and wraps each
 * result in an object whose one property names it. The user id, start rank and count come from the
 * query string, and a request that lacks a required one is refused.
 */
namespace Tidehold.Services;

static class StatisticsEndpoints
{
    public static void MapStatistics(this IEndpointRouteBuilder api)
    {
        var statistics = api.MapGroup("/matchstat");
        statistics.MapGet("/summary", (Player _, string userID, PlayerStatistics all) => new { statSummary = all.Summary(userID) });
        statistics.MapGet("/overall", (Player _, string userID, PlayerStatistics all) => new { overall = all.Overall(userID) });
        statistics.MapGet("/history", (Player _, string userID, PlayerStatistics all) => new { history = all.History(userID) });
        statistics.MapGet("/leaderboard/{board}", (Player _, string board, int startRank, int count, Leaderboards leaderboards) =>
            new { entries = leaderboards.Read(board, startRank, count) });
    }
}
