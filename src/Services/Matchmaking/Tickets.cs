using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Who waits for a match, and who has found one. A ticket is valid until its match is over.</summary>
sealed class Tickets(Database database, MatchPasses passes, TimeProvider time)
{
    const string Columns = """
        t.id ticketMatchmakerID, t.teamName, m.id matchID, m.connection
        FROM tickets t LEFT JOIN matches m ON m.id = t.matchID AND m.endedAt IS NULL
        """;

    /// <summary>How long a client can still ask what became of a ticket.</summary>
    static readonly TimeSpan keptFor = TimeSpan.FromHours(1);

    long Now => time.NowMilliseconds();

    /// <summary>A player who searches alone.</summary>
    public Task<string> Create(Player me, string gameMode) => database.Write(db => Open(db, gameMode, [me.ID], partyID: null));

    public static void RefuseUnknownMode(string gameMode) => Refusal.Unless(GameModes.PlayersOfASide(gameMode) > 0, "There is no such game mode.");

    /// <summary>A player has one live ticket at most: an earlier search is cancelled, a running match refuses the new one.</summary>
    public string Open(SqliteConnection db, string gameMode, string[] userIDs, string? partyID)
    {
        RefuseUnknownMode(gameMode);
        const string Live = "canceledAt IS NULL AND id IN (SELECT ticketID FROM ticketMembers WHERE userID IN @userIDs)";
        var isPlaying = db.ExecuteScalar<bool>($"SELECT EXISTS (SELECT 1 FROM tickets WHERE matchID IS NOT NULL AND {Live})", new { userIDs });
        Refusal.Unless(!isPlaying, userIDs.Length == 1 ? "Your match is still going on." : "Somebody in your party is still in a match.",
            StatusCodes.Status409Conflict);
        db.Execute($"UPDATE tickets SET canceledAt = @Now WHERE {Live}", new { userIDs, Now });

        ForgetOld(db);
        var ticketID = Secret.ID();
        db.Execute("INSERT INTO tickets (id, gameMode, partyID, createdAt) VALUES (@ticketID, @gameMode, @partyID, @Now)",
            new { ticketID, gameMode, partyID, Now });
        db.Execute("INSERT INTO ticketMembers (userID, ticketID) VALUES (@userID, @ticketID)",
            userIDs.Select(userID => new { userID, ticketID }));
        return ticketID;
    }

    /// <summary>
    /// Clients ask once a second where their player is, and that goes through all of his tickets. Each search clears away more than
    /// it adds, but never all that a busy hour has left: everybody else's changes would wait for that.
    /// </summary>
    void ForgetOld(SqliteConnection db)
    {
        const string Old = "SELECT id FROM tickets WHERE canceledAt < @end ORDER BY canceledAt, id LIMIT 10";
        db.Execute($"DELETE FROM ticketMembers WHERE ticketID IN ({Old}); DELETE FROM tickets WHERE id IN ({Old})",
            new { end = Now - (long)keptFor.TotalMilliseconds });
    }

    /// <summary>Any member may cancel the search until a match is found.</summary>
    public Task Cancel(Player me, string ticketID) => database.Write(db =>
    {
        var ticket = FindMine(db, me, ticketID);
        Refusal.Unless(ticket.MatchID == null || ticket.CanceledAt != null, "Your match has been found.", StatusCodes.Status409Conflict);
        Cancel(db, ticketID);
    });

    public void Cancel(SqliteConnection db, string ticketID) =>
        db.Execute("UPDATE tickets SET canceledAt = @Now WHERE id = @ticketID AND canceledAt IS NULL", new { ticketID, Now });

    public void CancelSearch(SqliteConnection db, string partyID) => db.Execute(
        "UPDATE tickets SET canceledAt = @Now WHERE partyID = @partyID AND canceledAt IS NULL AND matchID IS NULL",
        new { partyID, Now });

    public TicketStatus Status(Player me, string ticketID) => database.Read(db =>
    {
        var status = FindMine(db, me, ticketID);
        if (status.MatchID != null) status.Pass = passes.Next(db, me.ID, ticketID);
        return status;
    });

    /// <summary>The player's running match, if there is one.</summary>
    public (MMMatchInfo? Match, MMTicket? Ticket) Ongoing(Player me) => database.Read(db =>
    {
        var ticket = db.QueryFirstOrDefault<MMTicket>($"""
            SELECT {Columns} WHERE t.canceledAt IS NULL AND t.matchID IS NOT NULL
                AND t.id IN (SELECT ticketID FROM ticketMembers WHERE userID = @ID)
            ORDER BY t.createdAt DESC
            """, new { me.ID });
        if (ticket == null) return default;
        ticket.pass = passes.Next(db, me.ID, ticket.ticketMatchmakerID!);
        return (Match(db, ticket.matchID!), ticket);
    });

    /// <summary>For a game server: the tickets with their players. One whose match has ended names no match.</summary>
    public List<MMTicket> For(IEnumerable<string> ticketIDs) => database.Read(db =>
    {
        var tickets = db.Query<MMTicket>($"SELECT {Columns} WHERE t.id IN @ticketIDs", new { ticketIDs }).AsList();
        foreach (var ticket in tickets)
            ticket.userIDs = [.. db.Query<string>("SELECT userID FROM ticketMembers WHERE ticketID = @ticketMatchmakerID", new { ticket.ticketMatchmakerID })];
        return tickets;
    });

    public MMMatchInfo? Match(string matchID) => database.Read(db => Match(db, matchID));

    static MMMatchInfo? Match(SqliteConnection db, string matchID) =>
        db.QuerySingleOrDefault<MMMatchInfo>("SELECT id matchID, gameMode FROM matches WHERE id = @matchID", new { matchID });

    static TicketStatus FindMine(SqliteConnection db, Player me, string ticketID) =>
        db.QuerySingleOrDefault<TicketStatus>("""
            SELECT t.matchID, m.connection, t.canceledAt FROM tickets t LEFT JOIN matches m ON m.id = t.matchID
            WHERE t.id = @ticketID AND EXISTS (SELECT 1 FROM ticketMembers WHERE userID = @ID AND ticketID = @ticketID)
            """, new { me.ID, ticketID }) ?? throw Refusal.Missing("This ticket is not yours.");
}
