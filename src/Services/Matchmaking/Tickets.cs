using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>Who waits for a match, and who has found one. A ticket is good until its match is over.</summary>
sealed class Tickets(Database database, MatchPasses passes, TimeProvider time)
{
    const string Columns = """
        t.id ticketMatchmakerID, t.teamName, t.matchID, m.connection
        FROM tickets t LEFT JOIN matches m ON m.id = t.matchID
        """;

    long Now => time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>A player who looks for a match alone. Whatever they searched for before is given up.</summary>
    public Task<string> Create(Player me, string gameMode) => database.Write(db =>
    {
        GameModes.Check(gameMode);
        db.Execute("""
            UPDATE tickets SET canceledAt = @Now WHERE canceledAt IS NULL AND matchID IS NULL
                AND id IN (SELECT ticketID FROM ticketMembers WHERE userID = @ID)
            """, new { me.ID, Now });
        return Open(db, gameMode, [me.ID], partyID: null);
    });

    public string Open(SqliteConnection db, string gameMode, string[] userIDs, string? partyID)
    {
        var ticketID = Secret.ID();
        db.Execute("INSERT INTO tickets (id, gameMode, partyID, createdAt) VALUES (@ticketID, @gameMode, @partyID, @Now)",
            new { ticketID, gameMode, partyID, Now });
        db.Execute("INSERT INTO ticketMembers (userID, ticketID) VALUES (@userID, @ticketID)",
            userIDs.Select(userID => new { userID, ticketID }));
        return ticketID;
    }

    /// <summary>Any member may give up the search, but nobody a match that was found.</summary>
    public Task Cancel(Player me, string ticketID) => database.Write(db =>
    {
        var ticket = FindMine(db, me, ticketID);
        Refusal.Unless(ticket.MatchID == null, "Your match has been found.", StatusCodes.Status409Conflict);
        Cancel(db, ticketID);
    });

    public void Cancel(SqliteConnection db, string ticketID) =>
        db.Execute("UPDATE tickets SET canceledAt = @Now WHERE id = @ticketID AND canceledAt IS NULL", new { ticketID, Now });

    public void CancelSearch(SqliteConnection db, string partyID) => db.Execute(
        "UPDATE tickets SET canceledAt = @Now WHERE partyID = @partyID AND canceledAt IS NULL AND matchID IS NULL",
        new { partyID, Now });

    public TicketStatus Status(Player me, string ticketID)
    {
        var status = database.Read(db => FindMine(db, me, ticketID));
        if (status.MatchID != null) status.Pass = passes.Of(me.ID, ticketID);
        return status;
    }

    /// <summary>The match that a player left without its end, if there is one.</summary>
    public (MMMatchInfo? Match, MMTicket? Ticket) Ongoing(Player me) => database.Read(db =>
    {
        var ticket = db.QueryFirstOrDefault<MMTicket>($"""
            SELECT {Columns} WHERE t.canceledAt IS NULL AND t.matchID IS NOT NULL
                AND t.id IN (SELECT ticketID FROM ticketMembers WHERE userID = @ID)
            ORDER BY t.createdAt DESC
            """, new { me.ID });
        if (ticket == null) return default;
        ticket.pass = passes.Of(me.ID, ticket.ticketMatchmakerID!);
        return (Match(db, ticket.matchID!), ticket);
    });

    /// <summary>For a game server, which learns who the players are.</summary>
    public List<MMTicket> For(IEnumerable<string> ticketIDs) => database.Read(db =>
    {
        var tickets = db.Query<MMTicket>($"SELECT {Columns} WHERE t.id IN @ticketIDs", new { ticketIDs }).AsList();
        foreach (var ticket in tickets)
            ticket.players = [.. db.Query<string>("SELECT userID FROM ticketMembers WHERE ticketID = @ticketMatchmakerID", new { ticket.ticketMatchmakerID })
                .Select(userID => new MMTicketPlayer { userID = userID, pass = passes.Of(userID, ticket.ticketMatchmakerID!) })];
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
