using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// Secrets that let their holder change an account once: the token that a guest's client hands to the web page,
/// the code that is mailed to somebody who forgot their password. All methods run inside a database write.
/// </summary>
sealed class OneTimeSecrets(TimeProvider time)
{
    const int Tries = 5;
    static readonly TimeSpan Lifetime = TimeSpan.FromMinutes(30);

    long Now => time.NowMilliseconds();

    /// <summary>The user's earlier secrets stay good: anybody may ask for one in his name.</summary>
    public void Issue(SqliteConnection db, string id, string userID, string secret) => db.Execute("""
        DELETE FROM proofs WHERE expiresAt < @Now;
        INSERT INTO proofs (id, userID, secret, expiresAt, triesLeft) VALUES (@id, @userID, @secret, @expiresAt, @Tries);
        """, new { id, userID, secret = Secret.Hash(secret), Now, expiresAt = Now + (long)Lifetime.TotalMilliseconds, Tries });

    /// <summary>The secret's user, or null. A wrong secret costs a try, so the caller must not roll the write back.</summary>
    public string? Use(SqliteConnection db, string id, string secret)
    {
        var proof = db.QuerySingleOrDefault<(string UserID, byte[] Secret)>(
            "SELECT userID, secret FROM proofs WHERE id = @id AND expiresAt >= @Now AND triesLeft > 0", new { id, Now });
        if (proof.UserID == null) return null;
        if (Secret.Same(proof.Secret, secret))
        {
            db.Execute("DELETE FROM proofs WHERE userID = @UserID", new { proof.UserID });
            return proof.UserID;
        }
        db.Execute("UPDATE proofs SET triesLeft = triesLeft - 1 WHERE id = @id", new { id });
        return null;
    }
}
