/*
 * Loads a party from its rows as a snapshot that later changes don't touch, so callers can compare
 * before and after. Of looks up the member's party id and goes on through Find; both give null
 * when there is nothing.
 */
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>A party as it stands in the database. The first member leads; the ticket is there while it searches or plays.</summary>
sealed record Party(string ID, string GameMode, string? TicketID, string[] Members)
{
    /// <summary>
    /// Needs at least one member, which holds because Parties deletes a party along with its last
    /// one.
    /// </summary>
    public string Leader => Members[0];

    public static Party? Find(SqliteConnection db, string partyID)
    {
        // A missing row gives a tuple of nulls, so a null mode means no such party.
        var (gameMode, ticketID) = db.QuerySingleOrDefault<(string?, string?)>("""
            SELECT gameMode, (SELECT id FROM tickets WHERE partyID = parties.id AND canceledAt IS NULL)
            FROM parties WHERE id = @partyID
            """, new { partyID });
        if (gameMode == null) return null;
        var members = db.Query<string>("SELECT userID FROM partyMembers WHERE partyID = @partyID ORDER BY seat", new { partyID });
        return new Party(partyID, gameMode, ticketID, [.. members]);
    }

    public static Party? Of(SqliteConnection db, string userID) =>
        db.ExecuteScalar<string?>("SELECT partyID FROM partyMembers WHERE userID = @userID", new { userID }) is { } partyID
            ? Find(db, partyID)
            : null;

    public MMTicketPooling ToPooling() => new()
    {
        id = ID,
        userIDs = [.. Members],
        gameMode = GameMode,
        ticketID = TicketID ?? "",
        ticketMatchmakerID = TicketID ?? "",
    };
}
