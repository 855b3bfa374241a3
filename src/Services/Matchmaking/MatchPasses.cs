using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Tidehold.Engine.Storage;

namespace Tidehold.Services;

/// <summary>
/// Identifies players to game servers: user ids are public, and session tokens are not for game servers. A pass travels
/// unencrypted, so it works once; the player gets the next one by asking for the ticket again.
/// </summary>
sealed class MatchPasses(Database database, DataFolder folder)
{
    const int KeyBytes = 32, LongestEntryID = 64;
    const string Invalid = "This pass is not valid, or has been used.";

    // In a file, so that passes survive a restart and a copy of the database can't forge them.
    readonly byte[] key = ReadOrCreateKey(folder.PassKey);

    /// <summary>The pass for the player's next entry.</summary>
    public string Next(SqliteConnection db, string userID, string ticketID) => Sign(userID, ticketID,
        db.ExecuteScalar<int>("SELECT entries FROM ticketMembers WHERE userID = @userID AND ticketID = @ticketID", new { userID, ticketID }));

    public Task<PassHolder> Redeem(GameServer server, PassRedemption request) => database.Write(db =>
    {
        var (pass, entryID) = request;
        Refusal.Unless(entryID is { Length: > 0 and <= LongestEntryID }, "An entry needs an id.");
        if (pass?.Split(' ') is not ["ticket", var ticketID, _]) throw new Refusal(Invalid, StatusCodes.Status403Forbidden);

        var members = db.Query<(string UserID, int Entries, string? LastEntryID, string? MatchID)>("""
            SELECT p.userID, p.entries, p.lastEntryID, IIF(m.endedAt IS NULL, m.id, NULL)
            FROM ticketMembers p JOIN tickets t ON t.id = p.ticketID JOIN matches m ON m.id = t.matchID
            WHERE t.id = @ticketID AND m.server = @Name
            """, new { ticketID, server.Name });
        foreach (var (userID, entries, lastEntryID, matchID) in members)
        {
            var entry = entryID == lastEntryID ? entries - 1 : entries;
            if (!Secret.Same(Secret.Hash(Sign(userID, ticketID, entry)), pass)) continue;
            db.Execute("UPDATE ticketMembers SET entries = @entry + 1, lastEntryID = @entryID WHERE userID = @userID AND ticketID = @ticketID",
                new { entry, entryID, userID, ticketID });
            return new PassHolder(userID, ticketID, matchID, isReturn: entry > 0);
        }
        throw new Refusal(Invalid, StatusCodes.Status403Forbidden);
    });

    string Sign(string userID, string ticketID, int entry) =>
        $"ticket {ticketID} {Convert.ToHexStringLower(HMACSHA256.HashData(key, Encoding.UTF8.GetBytes($"{userID} {ticketID} {entry}")))}";

    static byte[] ReadOrCreateKey(string file)
    {
        if (File.Exists(file) && File.ReadAllBytes(file) is { Length: KeyBytes } stored) return stored;
        var key = RandomNumberGenerator.GetBytes(KeyBytes);
        OwnFile.Write(file, key);
        return key;
    }
}
