/*
 * Carries a game server's traffic with the backend: match and ticket details, results, its load,
 * the passes of arriving players and its retirement. Match data and results go to the API host,
 * calls about the server itself to the director host, and the queues come from the matchmaker
 * host. Each call uses Access.GameServer, which adds adminKey to the headers if it is set, and the
 * session token too if one is stored. Without a key the request is still sent, and the callback
 * gets whatever the backend answers.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>What game servers ask and tell. They need their key for it.</summary>
public sealed partial class Service
{
    public IEnumerator<Wait> GetMMMatchInfo(string? matchID, Action<GetMMMatchInfoResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/matchplay/mmmatch/{matchID}/info", callback, Access.GameServer);

    /// <summary>
    /// The IDs travel as one JSON array in a single query value, which SafePath then escapes:
    /// ["a","b"] becomes %5B%22a%22%2C%22b%22%5D. An empty array is sent as %5B%5D.
    /// </summary>
    public IEnumerator<Wait> GetMMTickets(string[] ticketIDs, Action<GetMMTicketsResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/matchplay/mmticket?ticketIDs={JsonSerializer.Serialize(ticketIDs)}", callback, Access.GameServer);

    /// <summary>
    /// MatchEndReport takes these values in another order than this method does, with the winner
    /// and the preparations before the times. The two strings and the two dates stand side by side,
    /// so the compiler won't notice if a pair is swapped.
    /// </summary>
    public IEnumerator<Wait> ReportMatchEnd(
        string? matchID, DateTime matchStartedAt, DateTime matchEndedAt, string? winnerTeamName,
        List<MatchUserPreparation> preparations, List<MatchPlayUserStat> userStats, Action<ReportMatchEndResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/matchplay/matchend",
            new MatchEndReport(matchID, winnerTeamName, preparations, matchStartedAt, matchEndedAt, userStats), callback, Access.GameServer);

    /// <summary>
    /// For a match that ended without a proper result: it sends a code and a reason in place of
    /// winner and statistics. It shares its reply type with ReportMatchEnd, so one callback can
    /// serve both.
    /// </summary>
    public IEnumerator<Wait> ReportMatchEndAbnormally(string? matchID, int failureCode, string? failureReason, Action<ReportMatchEndResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/matchplay/matchendabnormally", new AbnormalMatchEndReport(matchID, failureCode, failureReason), callback, Access.GameServer);

    /// <param name="matchIDs">The matches that the server holds. The backend ends those that go unreported for a minute.</param>
    public IEnumerator<Wait> ReportServerUsage(
        string? gameServerName, int numberOfConnectingClients, Action<BaseWSResponse>? callback, IReadOnlyList<string>? matchIDs = null) =>
        Post(gameServerDirectorHostURL, $"/director/v1/gameserver/{gameServerName}/usage", new ServerUsageReport(numberOfConnectingClients, matchIDs),
            callback, Access.GameServer);

    /// <summary>
    /// The server's name goes into the path and the request is sent as the body. After a success
    /// the reply's holder is set, because Read throws if it is missing or null.
    /// </summary>
    public IEnumerator<Wait> RedeemPass(string gameServerName, PassRedemption request, Action<RedeemPassResponse>? callback) =>
        Post(gameServerDirectorHostURL, $"/director/v1/gameserver/{gameServerName}/entry", request, callback, Access.GameServer);

    /// <summary>Asks to get no more matches. Refused with 409 while one is on its way.</summary>
    public IEnumerator<Wait> RetireServer(string gameServerName, Action<BaseWSResponse>? callback) =>
        Post(gameServerDirectorHostURL, $"/director/v1/gameserver/{gameServerName}/retire", body: null, callback, Access.GameServer);

    public sealed class RedeemPassResponse : BaseWSResponse
    {
        public PassHolder? holder;

        protected override void ReadData(JsonElement data) => holder = Read<PassHolder>(data, "holder");
    }

    /// <summary>Only a backend that has stand-ins answers this.</summary>
    public IEnumerator<Wait> GetMMQueues(Action<GetMMQueuesResponse>? callback) =>
        Get(matchMakerFrontendHostURL, $"/matchmaker/v1/queues", callback, Access.GameServer);

    /// <summary>
    /// An empty list is a valid answer and differs from a failure, which leaves queues null.
    /// </summary>
    public sealed class GetMMQueuesResponse : BaseWSResponse
    {
        public List<MMQueue>? queues;

        protected override void ReadData(JsonElement data) => queues = Read<List<MMQueue>>(data, "queues");
    }

    public sealed class GetMMMatchInfoResponse : BaseWSResponse
    {
        public MMMatchInfo? matchInfo;

        protected override void ReadData(JsonElement data) => matchInfo = Read<MMMatchInfo>(data, "matchInfo");
    }

    public sealed class GetMMTicketsResponse : BaseWSResponse
    {
        public List<MMTicket>? tickets;

        protected override void ReadData(JsonElement data) => tickets = Read<List<MMTicket>>(data, "tickets");
    }

    /// <summary>
    /// Has no data of its own; success, errorMsg and statusCode tell whether the report was taken.
    /// </summary>
    public sealed class ReportMatchEndResponse : BaseWSResponse;
}
