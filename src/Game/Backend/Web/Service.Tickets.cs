/*
 * Lets a single player search for a match, follow the search, cancel it, and find his way back to
 * a match or party. CreateMMTicket gives a ticketID, which the caller keeps for GetMMTicketStatus
 * and CancelMMTicket. Each call makes one request, so following a search means asking for the
 * status again and again until it shows a match or a cancellation. GetOngoingMatch needs no ID and
 * so also works after a restart that lost it, as long as the session token is still stored.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>The search for a match, alone.</summary>
public sealed partial class Service
{
    public IEnumerator<Wait> CreateMMTicket(string gameMode, Action<CreateMMTicketResponse>? callback) =>
        Post(matchMakerFrontendHostURL, $"/matchmaker/v1/ticket?gameMode={gameMode}", body: null, callback);

    /// <summary>
    /// A successful reply doesn't mean that a match was found: look at matchID, connection and
    /// canceledAt to tell how the search stands.
    /// </summary>
    public IEnumerator<Wait> GetMMTicketStatus(string? ticketID, Action<GetMMTicketStatusResponse>? callback) =>
        Get(matchMakerFrontendHostURL, $"/matchmaker/v1/ticket/{ticketID}/status", callback);

    public IEnumerator<Wait> CancelMMTicket(string? ticketID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticket/{ticketID}/cancel", body: null, callback);

    /// <summary>Where the player is: his party, and the match that he is still part of.</summary>
    public IEnumerator<Wait> GetOngoingMatch(Action<GetOngoingMatchResponse>? callback) =>
        Get(matchMakerFrontendHostURL, $"/matchmaker/v1/match/ongoing", callback);

    public sealed class CreateMMTicketResponse : BaseWSResponse
    {
        public string? ticketID;

        /// <summary>
        /// Text gives null for a missing ID, so a success alone doesn't prove that there is one.
        /// </summary>
        protected override void ReadData(JsonElement data) => ticketID = Text(data, "ticketID");
    }

    public sealed class GetMMTicketStatusResponse : BaseWSResponse
    {
        public string? connection;
        public string? matchID;
        /// <summary>What the player shows the game server.</summary>
        public string? pass;
        public DateTime? canceledAt;

        /// <summary>
        /// The pass lets its holder into a match, so the reply is kept out of logs.
        /// </summary>
        protected internal override bool IsSecret => true;

        protected override void ReadData(JsonElement data)
        {
            (matchID, connection, pass) = (Text(data, "matchID"), Text(data, "connection"), Text(data, "pass"));
            // A missing, null or empty date leaves canceledAt null, which means not cancelled;
            // only a text with content reaches the parser.
            if (Text(data, "canceledAt") is { Length: > 0 } date) canceledAt = Utility.ParseRFC3339Datetime(date);
        }
    }

    public sealed class GetOngoingMatchResponse : BaseWSResponse
    {
        public MMMatchInfo? matchInfo;
        public MMTicket? ticket;
        public MMTicketPooling? pooling;
        /// <summary>The party searches, but no game server reports to the backend.</summary>
        public bool lacksServer;

        /// <summary>
        /// A fixed answer, so the reply counts as secret even when it holds nothing but a party.
        /// </summary>
        protected internal override bool IsSecret => true;

        protected override void ReadData(JsonElement data)
        {
            // Each part may be absent and then stays null, so a player who is nowhere gets a
            // success with an empty data object. A key that is there with the value null throws in
            // Read, so the backend has to leave it out instead.
            if (data.TryGetProperty("matchInfo", out _)) matchInfo = Read<MMMatchInfo>(data, "matchInfo");
            if (data.TryGetProperty("ticket", out _)) ticket = Read<MMTicket>(data, "ticket");
            if (data.TryGetProperty("pooling", out _)) pooling = Read<MMTicketPooling>(data, "pooling");
            // The && keeps GetBoolean from running on a missing key, which counts as false.
            lacksServer = data.TryGetProperty("lacksServer", out var lacks) && lacks.GetBoolean();
        }
    }
}
