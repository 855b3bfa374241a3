using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Who is friends with whom, and who would like to be.</summary>
sealed class Friends(Database database)
{
    const int MostFriends = 500;

    // 101 is TDHFriendRequestStatus.Created, written out as in the schema's partial indexes.
    const string SelectOpen = "SELECT id, fromUserID, toUserID, status FROM friendRequests WHERE status = 101 AND";

    public List<string> Of(Player me, int offset, int limit) => database.Read(db => db.Query<string>(
        "SELECT friendID FROM friends WHERE userID = @ID ORDER BY friendID LIMIT @limit OFFSET @offset",
        new { me.ID, limit = Bound(limit), offset = Math.Max(0, offset) }).AsList());

    /// <summary>Only requests that wait for an answer.</summary>
    public List<TDHFriendRequest> Requests(Player me, bool incoming, int skip, int limit) => database.Read(db => db.Query<TDHFriendRequest>($"""
        {SelectOpen} {(incoming ? "toUserID" : "fromUserID")} = @ID
        ORDER BY number LIMIT @limit OFFSET @skip
        """, new { me.ID, limit = Bound(limit), skip = Math.Max(0, skip) }).AsList());

    /// <summary>Asking twice is one request; asking somebody who has asked too makes friends at once.</summary>
    public Task Ask(Player me, string? userID) => database.Write(db =>
    {
        if (!Profiles.Exists(db, userID)) throw Profiles.Unknown();
        Refusal.Unless(userID != me.ID, "You are your own friend already.");
        var friends = db.ExecuteScalar<bool>("SELECT EXISTS (SELECT 1 FROM friends WHERE userID = @ID AND friendID = @userID)", new { me.ID, userID });
        Refusal.Unless(!friends, "You are friends already.", StatusCodes.Status409Conflict);
        var sent = db.ExecuteScalar<int>("SELECT count(*) FROM friendRequests WHERE fromUserID = @ID AND status = 101", new { me.ID });
        Refusal.Unless(sent < MostFriends, "Too many players have not answered you yet.", StatusCodes.Status409Conflict);

        if (OpenRequest(db, userID!, me.ID) is { } theirs) Accept(db, theirs);
        else if (OpenRequest(db, me.ID, userID!) == null)
            db.Execute("INSERT INTO friendRequests (id, fromUserID, toUserID, status) VALUES (@id, @me, @userID, 101)",
                new { id = Secret.ID(), me = me.ID, userID });
    });

    public Task Answer(Player me, string requestID, bool accept) => database.Write(db =>
    {
        var request = db.QuerySingleOrDefault<TDHFriendRequest>(
            $"{SelectOpen} id = @requestID AND toUserID = @ID",
            new { requestID, me.ID }) ?? throw Refusal.Missing("Nobody waits for this answer.");
        if (accept) Accept(db, request);
        else Close(db, request, TDHFriendRequestStatus.Rejected);
    });

    static TDHFriendRequest? OpenRequest(SqliteConnection db, string from, string to) => db.QuerySingleOrDefault<TDHFriendRequest>(
        $"{SelectOpen} fromUserID = @from AND toUserID = @to", new { from, to });

    static void Accept(SqliteConnection db, TDHFriendRequest request)
    {
        foreach (var userID in new[] { request.fromUserID, request.toUserID })
        {
            var count = db.ExecuteScalar<int>("SELECT count(*) FROM friends WHERE userID = @userID", new { userID });
            Refusal.Unless(count < MostFriends, $"One of you has {MostFriends} friends already.", StatusCodes.Status409Conflict);
        }
        Close(db, request, TDHFriendRequestStatus.Accepted);
        db.Execute("INSERT INTO friends (userID, friendID) VALUES (@fromUserID, @toUserID), (@toUserID, @fromUserID)",
            new { request.fromUserID, request.toUserID });
    }

    static void Close(SqliteConnection db, TDHFriendRequest request, TDHFriendRequestStatus status) =>
        db.Execute("UPDATE friendRequests SET status = @status WHERE id = @id", new { request.id, status });

    /// <summary>The client asks for all with 0.</summary>
    static int Bound(int limit) => limit is > 0 and < MostFriends ? limit : MostFriends;
}
