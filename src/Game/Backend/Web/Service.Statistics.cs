/*
 * Fetches a player's match statistics, his match history and pages of the leaderboards. The three
 * calls about a player differ only in the last part of the path and in the reply they fill, and
 * take the user as a query value, so they can ask about somebody other than the caller. All go to
 * the API host with the session token if there is one. Results are passed on as the backend sends
 * them, with no sorting or adding up here.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>What players have done in their matches, and who has done best.</summary>
public sealed partial class Service
{
    /// <summary>
    /// The user is named outright: a null userID is sent as "userID=" and isn't replaced by the
    /// player's own ID.
    /// </summary>
    public IEnumerator<Wait> GetMatchPlayUserStatSummary(string? userID, Action<GetMatchPlayUserStatSummaryResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/matchstat/summary?userID={userID}", callback);

    public IEnumerator<Wait> GetMatchPlayUserStatOverall(string? userID, Action<GetMatchPlayUserStatOverallResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/matchstat/overall?userID={userID}", callback);

    public IEnumerator<Wait> GetMatchPlayHistory(string? userID, Action<GetMatchPlayHistoryResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/matchstat/history?userID={userID}", callback);

    /// <summary>
    /// The range isn't checked here, so any startRank and count are sent as given. For the MMR
    /// board, 1 and 10 ask for /api/v1/matchstat/leaderboard/mmr?startRank=1&amp;count=10.
    /// </summary>
    public IEnumerator<Wait> GetLeaderboard(LeaderboardType boardType, int startRank, int count, Action<GetLeaderboardResponse>? callback)
    {
        // Spells out the path's words so that renaming an enum member can't change the address. A
        // new board needs its own line here, or the call throws before anything is sent.
        var board = boardType switch
        {
            LeaderboardType.Overall => "overall",
            LeaderboardType.Rank => "rank",
            LeaderboardType.MMR => "mmr",
            _ => throw new ArgumentException($"invalid board type: {boardType}"),
        };
        return Get(apiHostURL, $"/api/v1/matchstat/leaderboard/{board}?startRank={startRank}&count={count}", callback);
    }

    public sealed class GetMatchPlayUserStatSummaryResponse : BaseWSResponse
    {
        public MatchPlayUserStatSummary? summary;

        /// <summary>
        /// The key is "statSummary", while the field is plain summary; the overall figures use the
        /// same word for both.
        /// </summary>
        protected override void ReadData(JsonElement data) => summary = Read<MatchPlayUserStatSummary>(data, "statSummary");
    }

    public sealed class GetMatchPlayUserStatOverallResponse : BaseWSResponse
    {
        public MatchPlayUserStatOverall? overall;

        protected override void ReadData(JsonElement data) => overall = Read<MatchPlayUserStatOverall>(data, "overall");
    }

    public sealed class GetMatchPlayHistoryResponse : BaseWSResponse
    {
        public List<MatchPlayHistoryEntry>? history;

        /// <summary>
        /// A player without matches has to come as an empty list, since a missing or null history
        /// throws.
        /// </summary>
        protected override void ReadData(JsonElement data) => history = Read<List<MatchPlayHistoryEntry>>(data, "history");
    }

    public sealed class GetLeaderboardResponse : BaseWSResponse
    {
        public List<LeaderboardEntry>? entries;

        protected override void ReadData(JsonElement data) => entries = Read<List<LeaderboardEntry>>(data, "entries");
    }
}
