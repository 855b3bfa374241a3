/*
 * Lists friends and friend requests, and creates, accepts or rejects a request. No path or body
 * says who is asking, so the backend has to learn that from the session token in the headers.
 * Lists come back in pages set by an offset and a limit. The replies to creating, accepting and
 * rejecting hold only the common fields, so a caller that shows a list has to ask for it again to
 * see the change.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Friends, and who would like to be one. A limit of 0 asks for all.</summary>
public sealed partial class Service
{
    /// <summary>
    /// Leaves out each parameter that isn't above zero, so a negative number counts as 0. An offset
    /// of 20 with a limit of 0 picks the third case and asks for /api/v1/me/friend?offset=20. Each
    /// case is a whole path because a SafePath is built from one interpolated string, and a piece
    /// put in as a value would have its "?" and "=" escaped.
    /// </summary>
    public IEnumerator<Wait> ListFriends(int offset, int limit, Action<ListFriendsResponse>? callback) => (offset > 0, limit > 0) switch
    {
        (false, false) => Get(apiHostURL, $"/api/v1/me/friend", callback),
        (false, true) => Get(apiHostURL, $"/api/v1/me/friend?limit={limit}", callback),
        (true, false) => Get(apiHostURL, $"/api/v1/me/friend?offset={offset}", callback),
        (true, true) => Get(apiHostURL, $"/api/v1/me/friend?offset={offset}&limit={limit}", callback),
    };

    public IEnumerator<Wait> CreateFriendRequest(string? toUserID, Action<CreateFriendRequestResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/me/friend/request/create", new FriendRequestCreation(toUserID), callback);

    public IEnumerator<Wait> AcceptFriendRequest(string? requestID, Action<AcceptFriendRequestResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/me/friend/request/{requestID}/accept", body: null, callback);

    public IEnumerator<Wait> RejectFriendRequest(string? requestID, Action<RejectFriendRequestResponse>? callback) =>
        Post(apiHostURL, $"/api/v1/me/friend/request/{requestID}/reject", body: null, callback);

    /// <summary>
    /// Sends both numbers as they are, even 0 or less, and calls the offset "skip" where
    /// ListFriends says "offset". The names belong to the backend's interface, so don't align them
    /// here alone.
    /// </summary>
    public IEnumerator<Wait> ListIncomingFriendRequests(int offset, int limit, Action<ListIncomingFriendRequestsResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/me/friend/request/list/incoming?skip={offset}&limit={limit}", callback);

    public IEnumerator<Wait> ListSentFriendRequests(int offset, int limit, Action<ListSentFriendRequestsResponse>? callback) =>
        Get(apiHostURL, $"/api/v1/me/friend/request/list/sent?skip={offset}&limit={limit}", callback);

    public sealed class ListFriendsResponse : BaseWSResponse
    {
        public List<string>? friendIDs { get; private set; }

        protected override void ReadData(JsonElement data) => friendIDs = Read<List<string>>(data, "friendIDs");
    }

    /// <summary>
    /// Holds the reading that both directions share. The two subclasses add nothing but a type of
    /// their own for the callbacks.
    /// </summary>
    public class ListFriendRequestsResponse : BaseWSResponse
    {
        public List<TDHFriendRequest>? requests { get; private set; }

        /// <summary>
        /// The key is "friendRequests", not the property's name, so renaming the property leaves
        /// the reading as it is.
        /// </summary>
        protected override void ReadData(JsonElement data) => requests = Read<List<TDHFriendRequest>>(data, "friendRequests");
    }

    public sealed class ListIncomingFriendRequestsResponse : ListFriendRequestsResponse;

    public sealed class ListSentFriendRequestsResponse : ListFriendRequestsResponse;

    /// <summary>
    /// Keeps the empty ReadData of the base, so a success without any data is fine.
    /// </summary>
    public sealed class CreateFriendRequestResponse : BaseWSResponse;

    public sealed class AcceptFriendRequestResponse : BaseWSResponse;

    public sealed class RejectFriendRequestResponse : BaseWSResponse;
}
