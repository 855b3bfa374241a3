using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Who is logged in. A session lasts until it is ended, since a guest has no other way back.</summary>
sealed class Sessions(Database database, TimeProvider time)
{
    const int PerPlayer = 10;

    public Player? Find(string token)
    {
        if (token.Length == 0) return null;
        var userID = database.Read(db => db.ExecuteScalar<string?>(
            "SELECT userID FROM sessions WHERE token = @token", new { token = Secret.Hash(token) }));
        return userID == null ? null : new Player(userID);
    }

    /// <summary>Inside a database write: starts a session, and ends the player's oldest when there are too many.</summary>
    public string Start(SqliteConnection db, string userID)
    {
        var token = Secret.Token();
        db.Execute("""
            INSERT INTO sessions (token, userID, startedAt) VALUES (@token, @userID, @now);
            DELETE FROM sessions WHERE userID = @userID AND token NOT IN
                (SELECT token FROM sessions WHERE userID = @userID ORDER BY token = @token DESC, startedAt DESC LIMIT @PerPlayer);
            """, new { token = Secret.Hash(token), userID, now = time.NowMilliseconds(), PerPlayer });
        return token;
    }

    public Task End(string token) =>
        database.Write(db => db.Execute("DELETE FROM sessions WHERE token = @token", new { token = Secret.Hash(token) }));

    public static void EndAll(SqliteConnection db, string userID) =>
        db.Execute("DELETE FROM sessions WHERE userID = @userID", new { userID });
}
