using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// Secrets that let their holder change an account once: the token that a guest's client hands to the web page,
/// the code that is mailed to somebody who forgot their password. All methods run inside a database write.
/// </summary>
sealed class OneTimeSecrets(TimeProvider time)
{
    /// <summary>Of one player. A guest's newest token replaces the oldest; a mailed code stays good, so no further one is mailed.</summary>
    const int MostOpen = 5;

    static readonly TimeSpan lifetime = TimeSpan.FromMinutes(30);

    long Now => time.NowMilliseconds();

    public void IssueToken(SqliteConnection db, string id, string userID, string token)
    {
        db.Execute("""
            DELETE FROM proofs WHERE userID = @userID AND id NOT IN
                (SELECT id FROM proofs WHERE userID = @userID ORDER BY expiresAt DESC LIMIT @MostOpen - 1)
            """, new { userID, MostOpen });
        Add(db, id, userID, token);
    }

    /// <summary>False if the player has been mailed enough codes: anybody may ask for one in his name.</summary>
    public bool IssueCode(SqliteConnection db, string id, string userID, string code)
    {
        var open = db.ExecuteScalar<int>("SELECT count(*) FROM proofs WHERE userID = @userID AND expiresAt >= @Now", new { userID, Now });
        if (open >= MostOpen) return false;
        Add(db, id, userID, code);
        return true;
    }

    /// <summary>For a code that reached nobody, which must not count.</summary>
    public static void Withdraw(SqliteConnection db, string id) => db.Execute("DELETE FROM proofs WHERE id = @id", new { id });

    /// <summary>The player whose token this is, or null.</summary>
    public string? UseToken(SqliteConnection db, string id, string token)
    {
        var userID = db.ExecuteScalar<string?>("SELECT userID FROM proofs WHERE id = @id", new { id });
        return userID != null && Use(db, userID, token) ? userID : null;
    }

    /// <summary>Whether it is one of the player's, whoever asked for it. Then none of them works again.</summary>
    public bool Use(SqliteConnection db, string userID, string secret)
    {
        var open = db.Query<byte[]>("SELECT secret FROM proofs WHERE userID = @userID AND expiresAt >= @Now", new { userID, Now }).AsList();
        if (!open.Exists(hash => Secret.Same(hash, secret))) return false;
        db.Execute("DELETE FROM proofs WHERE userID = @userID", new { userID });
        return true;
    }

    /// <summary>Clears a few old ones away. All at once would hold up everybody else's changes after a busy hour.</summary>
    void Add(SqliteConnection db, string id, string userID, string secret) => db.Execute("""
        DELETE FROM proofs WHERE id IN (SELECT id FROM proofs WHERE expiresAt < @Now ORDER BY expiresAt LIMIT 10);
        INSERT INTO proofs (id, userID, secret, expiresAt) VALUES (@id, @userID, @secret, @expiresAt);
        """, new { id, userID, secret = Secret.Hash(secret), Now, expiresAt = Now + (long)lifetime.TotalMilliseconds });
}
