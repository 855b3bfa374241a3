/*
 * Keeps friendships and friend requests in two tables. A friendship is two rows, one for each
 * direction, so a lookup by userID alone finds it. A request is open while its status is 101;
 * Accept and Close end that and stamp answeredAt, but the row stays, because Ask reads rejected
 * ones to enforce the pause after a no. Ask and Answer each run their checks and changes within
 * one database write.
 */
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Who is friends with whom, and who would like to be.</summary>
sealed class Friends(Database database, FreeAnswers answers, TimeProvider time)
{
    /// <summary>Before a player may ask again somebody who has said no. That one may ask him at any time.</summary>
    const long MillisecondsAfterNo = 24 * 3600 * 1000;

    /// <summary>
    /// Caps three things: the friends of one player, his unanswered requests and the rows of one
    /// page.
    /// </summary>
    const int MostFriends = 500;

    // 101 is TDHFriendRequestStatus.Created and 301 Rejected, written out as in the schema's partial indexes.
    const string SelectOpen = "SELECT id, fromUserID, toUserID, status FROM friendRequests WHERE status = 101 AND";

    /// <summary>
    /// One direction is enough, since Accept inserts both. A null otherID equals nothing in SQL, so
    /// the result is false.
    /// </summary>
    public static bool Are(SqliteConnection db, string userID, string? otherID) => db.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM friends WHERE userID = @userID AND friendID = @otherID)", new { userID, otherID });

    public List<string> Of(Player me, int offset, int limit) => database.Read(db => db.Query<string>(
        "SELECT friendID FROM friends WHERE userID = @ID ORDER BY friendID LIMIT @limit OFFSET @offset",
        new { me.ID, limit = Bound(limit), offset = Math.Max(0, offset) }).AsList());

    /// <summary>Only requests that wait for an answer, the newest first: a friend says when he asks, and strangers may have asked by the hundred.</summary>
    public List<TDHFriendRequest> Requests(Player me, bool incoming, int skip, int limit) => database.Read(db => db.Query<TDHFriendRequest>(
        incoming
            ? $"{SelectOpen} toUserID = @ID ORDER BY number DESC LIMIT @limit OFFSET @skip"
            : $"{SelectOpen} fromUserID = @ID ORDER BY number DESC LIMIT @limit OFFSET @skip",
        new { me.ID, limit = Bound(limit), skip = Math.Max(0, skip) }).AsList());

    /// <summary>Asking twice is one request; asking somebody who has asked too makes friends at once.</summary>
    public Task Ask(Player me, string? userID) => database.Write(db =>
    {
        // Comes first because the later uses of userID! count on a player who exists.
        if (!Profiles.Exists(db, userID)) throw Profiles.Unknown();
        Refusal.Unless(userID != me.ID, "You are your own friend already.");
        Refusal.Unless(!Are(db, me.ID, userID), "You are friends already.", StatusCodes.Status409Conflict);
        var sent = db.ExecuteScalar<int>("SELECT count(*) FROM friendRequests WHERE fromUserID = @ID AND status = 101", new { me.ID });
        // With 499 open requests one more is allowed; with 500 it is refused.
        Refusal.Unless(sent < MostFriends, "Too many players have not answered you yet.", StatusCodes.Status409Conflict);

        // If the other one has asked already, his request is accepted instead of a second one
        // being stored in the opposite direction.
        if (OpenRequest(db, userID!, me.ID) is { } theirs)
        {
            Accept(db, theirs);
            return;
        }
        // Ends quietly before the insert, so asking again adds neither a row nor another free
        // answer.
        if (OpenRequest(db, me.ID, userID!) != null) return;
        // Looks back 86,400,000 ms: a no from 23 hours ago still blocks, one from 25 hours ago
        // doesn't.
        var refused = db.ExecuteScalar<bool>(
            "SELECT EXISTS (SELECT 1 FROM friendRequests WHERE fromUserID = @ID AND toUserID = @userID AND status = 301 AND answeredAt > @since)",
            new { me.ID, userID, since = time.NowMilliseconds() - MillisecondsAfterNo });
        Refusal.Unless(!refused, "They have said no today. If they change their mind, they can ask you.", StatusCodes.Status409Conflict);
        db.Execute("INSERT INTO friendRequests (id, fromUserID, toUserID, status) VALUES (@id, @me, @userID, 101)",
            new { id = Secret.ID(), me = me.ID, userID });
        answers.Add(userID!);
    });

    public Task Answer(Player me, string requestID, bool accept) => database.Write(db =>
    {
        // An unknown id, a request to somebody else and one already answered all find no row, so
        // the caller gets the same 404 for each.
        var request = db.QuerySingleOrDefault<TDHFriendRequest>(
            $"{SelectOpen} id = @requestID AND toUserID = @ID",
            new { requestID, me.ID }) ?? throw Refusal.Missing("Nobody waits for this answer.");
        if (accept) Accept(db, request);
        else Close(db, request, TDHFriendRequestStatus.Rejected);
    });

    /// <summary>
    /// Expects at most one open request in each direction: QuerySingleOrDefault throws if it finds
    /// two.
    /// </summary>
    static TDHFriendRequest? OpenRequest(SqliteConnection db, string from, string to) => db.QuerySingleOrDefault<TDHFriendRequest>(
        $"{SelectOpen} fromUserID = @from AND toUserID = @to", new { from, to });

    void Accept(SqliteConnection db, TDHFriendRequest request)
    {
        // Both players are counted before anything is changed, so a full list on either side
        // leaves the request open.
        foreach (var userID in new[] { request.fromUserID, request.toUserID })
        {
            var count = db.ExecuteScalar<int>("SELECT count(*) FROM friends WHERE userID = @userID", new { userID });
            Refusal.Unless(count < MostFriends, $"One of you has {MostFriends} friends already.", StatusCodes.Status409Conflict);
        }
        Close(db, request, TDHFriendRequestStatus.Accepted);
        db.Execute("INSERT INTO friends (userID, friendID) VALUES (@fromUserID, @toUserID), (@toUserID, @fromUserID)",
            new { request.fromUserID, request.toUserID });
    }

    /// <summary>
    /// Dapper passes the enum as its number, which is what the queries for 101 and 301 compare
    /// with.
    /// </summary>
    void Close(SqliteConnection db, TDHFriendRequest request, TDHFriendRequestStatus status) =>
        db.Execute("UPDATE friendRequests SET status = @status, answeredAt = @now WHERE id = @id", new { request.id, status, now = time.NowMilliseconds() });

    /// <summary>The client asks for all with 0.</summary>
    static int Bound(int limit) => limit is > 0 and < MostFriends ? limit : MostFriends;
}
