/*
 * Creates a party, reads it, changes who is in it or who leads it, and starts its search for a
 * match. Each call goes to the matchmaker host with the session token, and all but the creation
 * name the party by its poolingID. The usual path is to create a pooling, keep the ID from the
 * reply, invite others who then join, and request a match. Join, invite, leave, kick and leader
 * changes answer without the party's new state, so a caller reads it with GetMMTicketPooling or
 * waits for word over the chat connection.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Parties, and their search for a match. Their members hear of changes over the chat connection.</summary>
public sealed partial class Service
{
    public IEnumerator<Wait> CreateMMTicketPooling(string gameMode, Action<CreateMMTicketPoolingResponse>? callback) =>
        Post(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling?gameMode={gameMode}", body: null, callback);

    public IEnumerator<Wait> GetMMTicketPooling(string? poolingID, Action<GetMMTicketPoolingResponse>? callback) =>
        Get(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}", callback);

    /// <summary>
    /// There is no user in the path, so the one who joins is the one whose session token is sent.
    /// Leaving works the same way.
    /// </summary>
    public IEnumerator<Wait> JoinMMTicketPooling(string? poolingID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/join", body: null, callback);

    /// <summary>
    /// The party is part of the path and the invited user part of the query. Both are strings, so
    /// swapped arguments would compile and ask about the wrong IDs.
    /// </summary>
    public IEnumerator<Wait> CreateMMTicketPoolingInvitation(string? poolingID, string? toUserID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/invite?toUserID={toUserID}", body: null, callback);

    public IEnumerator<Wait> LeaveMMTicketPooling(string? poolingID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/leave", body: null, callback);

    public IEnumerator<Wait> KickUserOutOfMMTicketPooling(string? poolingID, string? userID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/kick?userID={userID}", body: null, callback);

    /// <summary>
    /// Names the new leader by userID. As with kicking, the caller is known only by the session
    /// token, so whether he may do this is for the backend to answer.
    /// </summary>
    public IEnumerator<Wait> SelectLeaderOfMMTicketPooling(string? poolingID, string? userID, Action<BaseWSResponse>? callback) =>
        Put(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/selectleader?userID={userID}", body: null, callback);

    public IEnumerator<Wait> RequestMatchWithTicketPooling(string? poolingID, Action<RequestMatchWithTicketPoolingResponse>? callback) =>
        Post(matchMakerFrontendHostURL, $"/matchmaker/v1/ticketpooling/{poolingID}/requestmatch", body: null, callback);

    /// <summary>
    /// Left unsealed so that the reply to a creation can inherit the field and its reading; both
    /// carry the party under "pooling".
    /// </summary>
    public class GetMMTicketPoolingResponse : BaseWSResponse
    {
        public MMTicketPooling? pooling;

        protected override void ReadData(JsonElement data) => pooling = Read<MMTicketPooling>(data, "pooling");
    }

    public sealed class CreateMMTicketPoolingResponse : GetMMTicketPoolingResponse;

    public sealed class RequestMatchWithTicketPoolingResponse : BaseWSResponse
    {
        public MMTicket? mmTicket;

        /// <summary>
        /// A success must hold the whole ticket, or Read throws. CreateMMTicket, for a player
        /// alone, gets just an ID.
        /// </summary>
        protected override void ReadData(JsonElement data) => mmTicket = Read<MMTicket>(data, "mmTicket");
    }
}
