/*
 * Keeps parties in the database and tells their members what changed. Every public method but Get
 * runs through Change, which opens one database write and gathers events that are pushed after it.
 * Within the write a method loads a Party as a snapshot, refuses what isn't allowed, and then
 * changes rows. All departures go through Remove, which also ends the search and cleans up or
 * hands over the lead. A player is in one party at most, so Create and Join take him out of his
 * old one before they add him.
 */
using System.Security.Cryptography;
using Microsoft.Data.Sqlite;

namespace Tidehold.Services;

/// <summary>
/// Players who look for matches together. The client calls a party a pool. A change of its members ends its search, and
/// is pushed to all members, including the one who left.
/// </summary>
sealed class Parties(Database database, ChatConnections connections, Tickets tickets, FreeAnswers answers, TimeProvider time)
{
    /// <summary>A client counts from its click, so the second request may be faster on its way than the first.</summary>
    const int MillisecondsOnTheWay = 1000;

    public Task<MMTicketPooling> Create(Player me, string gameMode) => Change((db, events) =>
    {
        Tickets.RefuseUnknownMode(gameMode);
        // His old party hears that he left, and loses its search, before the new one exists.
        Remove(db, me.ID, events);
        // Friends read it to each other and type it in.
        string id;
        // The upper bound is exclusive, so ids run from 100000000 to 999999999 and have nine
        // digits without a leading zero. An id that a party already has is drawn again.
        do id = RandomNumberGenerator.GetInt32(100_000_000, 1_000_000_000).ToString();
        while (Party.Find(db, id) != null);
        db.Execute("INSERT INTO parties (id, gameMode) VALUES (@id, @gameMode)", new { id, gameMode });
        // The first seat of an empty party is 1, so the creator leads.
        AddMember(db, id, me.ID);
        return Find(db, id).ToPooling();
    });

    /// <summary>Anybody who knows its id may look at a party, but only members see its ticket.</summary>
    public MMTicketPooling Get(Player me, string id) => database.Read(db =>
    {
        var party = Find(db, id);
        // The copy without a ticket goes to outsiders; ToPooling turns the null into an empty
        // string.
        return (party.Members.Contains(me.ID) ? party : party with { TicketID = null }).ToPooling();
    });

    public Task Join(Player me, string id) => Change((db, events) =>
    {
        var party = Find(db, id);
        // A repeated join succeeds quietly. This has to come before RefuseFull, or a member of a
        // full party would be refused, and before Remove, or he would lose his seat.
        if (party.Members.Contains(me.ID)) return;
        RefuseFull(party);
        Refusal.Unless(!WasKicked(db, id, me.ID), "You were kicked from this party. A friend in it can invite you again.", StatusCodes.Status403Forbidden);
        Refusal.Unless(party.TicketID == null, "This party has set out for a match.", StatusCodes.Status409Conflict);
        Remove(db, me.ID, events);
        AddMember(db, id, me.ID);
        // The snapshot was read before AddMember, so the newcomer has to be added to the listeners
        // by hand.
        events.Add([.. party.Members, me.ID], PartyCommands.Join, id, me.ID);
    });

    /// <summary>Among friends, and not again at once: an invitation pops up on the other's screen.</summary>
    public Task Invite(Player me, string id, string toUserID) => Change((db, events) =>
    {
        var party = FindMine(db, id, me);
        RefuseFull(party);
        Refusal.Unless(!party.Members.Contains(toUserID), "They are in your party.");
        Refusal.Unless(Friends.Are(db, me.ID, toUserID), "Only friends can be invited.", StatusCodes.Status403Forbidden);
        var now = time.NowMilliseconds();
        // The blocked span is shortened by the time on the way. If the interval were 10 seconds,
        // latest would be now - 9000: an invitation 9000 ms old is still refused, one 9001 ms old
        // is not. A time later than now doesn't block either, so a clock that was set back locks
        // nobody out.
        var latest = now - PartyCommands.SecondsBetweenInvitations * 1000 + MillisecondsOnTheWay;
        var isInvited = db.Execute("UPDATE friends SET invitedAt = @now WHERE userID = @ID AND friendID = @toUserID AND invitedAt NOT BETWEEN @latest AND @now",
            new { me.ID, toUserID, now, latest }) > 0;
        // The UPDATE is both test and record: no changed row means that the last invitation is too
        // recent.
        Refusal.Unless(isInvited, "They have only just been invited.", StatusCodes.Status429TooManyRequests);
        // An invitation lifts an earlier kick, otherwise Join would still refuse the guest.
        db.Execute("DELETE FROM partyKicks WHERE partyID = @id AND userID = @toUserID", new { id, toUserID });
        answers.Add(toUserID);
        events.Add([toUserID], PartyCommands.Invite, id, me.ID);
    });

    /// <summary>Leaving a party that one is not in, or no longer, is not an error.</summary>
    public Task Leave(Player me, string id) => Change((db, events) =>
    {
        // The id is compared with his present party, so a late request for an old party doesn't
        // take him out of a new one.
        if (Party.Of(db, me.ID)?.ID == id) Remove(db, me.ID, events);
    });

    public Task LeaveAny(string userID) => Change((db, events) => Remove(db, userID, events));

    /// <summary>Who closes the game during a match comes back to it, and after it to his party.</summary>
    public Task LeaveUnlessPlaying(string userID) => Change((db, events) =>
    {
        // Without a party or a ticket the parameter is null, which equals no id. He then counts as
        // not playing, and Remove does nothing if he has no party.
        var isPlaying = db.ExecuteScalar<bool>(
            "SELECT EXISTS (SELECT 1 FROM tickets WHERE id = @TicketID AND matchID IS NOT NULL)", new { Party.Of(db, userID)?.TicketID });
        if (!isPlaying) Remove(db, userID, events);
    });

    public Task Kick(Player me, string id, string userID) => Change((db, events) =>
    {
        var party = FindMine(db, id, me, asLeader: true);
        Refusal.Unless(userID != me.ID && party.Members.Contains(userID), "They are not in your party.");
        Remove(db, userID, events, PartyCommands.Kicked);
        // The leader stays behind, so Remove can't have deleted the party and its kicks here.
        db.Execute("INSERT OR IGNORE INTO partyKicks (partyID, userID) VALUES (@id, @userID)", new { id, userID });
    });

    public Task SelectLeader(Player me, string id, string userID) => Change((db, events) =>
    {
        var party = FindMine(db, id, me, asLeader: true);
        Refusal.Unless(party.Members.Contains(userID), "They are not in your party.");
        // Choosing oneself changes nothing, so it must not end the search below.
        if (userID == me.ID) return;
        // Members are ordered by seat and the first one leads, so the new leader gets a seat below
        // the lowest. From A1, B2, C3, choosing C gives C0, A1, B2; choosing B next gives him -1.
        db.Execute("""
            UPDATE partyMembers SET seat = (SELECT MIN(seat) - 1 FROM partyMembers WHERE partyID = @id) WHERE userID = @userID
            """, new { id, userID });
        // Only a search without a match is cancelled; a match already found goes on.
        tickets.CancelSearch(db, id);
        events.Add(party.Members, PartyCommands.LeaderChanged, id, userID);
    });

    /// <summary>A party may be smaller than a side: others fill it up.</summary>
    public Task<MMTicket> RequestMatch(Player me, string id) => Change((db, _) =>
    {
        var party = FindMine(db, id, me, asLeader: true);
        // A second request gets the live ticket back instead of opening another. No event is sent:
        // the other members find the ticket in the party when they poll.
        return new MMTicket { ticketMatchmakerID = party.TicketID ?? tickets.Open(db, party.GameMode, party.Members, id) };
    });

    /// <summary>
    /// The snapshot is taken before the delete, so it still contains the leaver. That is why he is
    /// told as well, and why a length of 1 below means that nobody is left.
    /// </summary>
    void Remove(SqliteConnection db, string userID, PartyEvents events, string command = PartyCommands.Leave)
    {
        if (Party.Of(db, userID) is not { } party) return;
        db.Execute("DELETE FROM partyMembers WHERE userID = @userID", new { userID });
        tickets.CancelSearch(db, party.ID);
        events.Add(party.Members, command, party.ID, userID);

        // The last one out takes the party with its kicks and lobby messages. When the leader of
        // A, B, C goes, B already has the lowest seat, so no row changes and only B and C are
        // told.
        if (party.Members.Length == 1)
            db.Execute("DELETE FROM parties WHERE id = @ID; DELETE FROM partyKicks WHERE partyID = @ID; DELETE FROM messages WHERE key = @key",
                new { party.ID, key = ConversationKeys.Lobby(party.ID) });
        else if (party.Leader == userID)
            events.Add(party.Members[1..], PartyCommands.LeaderChanged, party.ID, party.Members[1]);
    }

    /// <summary>
    /// A newcomer sits behind everybody, so joining never changes the leader: seats 0, 1, 2 are
    /// followed by 3.
    /// </summary>
    static void AddMember(SqliteConnection db, string partyID, string userID) => db.Execute("""
        INSERT INTO partyMembers (userID, partyID, seat)
        VALUES (@userID, @partyID, (SELECT COALESCE(MAX(seat), 0) + 1 FROM partyMembers WHERE partyID = @partyID))
        """, new { userID, partyID });

    static bool WasKicked(SqliteConnection db, string partyID, string userID) => db.ExecuteScalar<bool>(
        "SELECT EXISTS (SELECT 1 FROM partyKicks WHERE partyID = @partyID AND userID = @userID)", new { partyID, userID });

    static Party Find(SqliteConnection db, string id) => Party.Find(db, id) ?? throw Refusal.Missing("There is no such party.");

    static Party FindMine(SqliteConnection db, string id, Player me, bool asLeader = false)
    {
        var party = Find(db, id);
        Refusal.Unless(party.Members.Contains(me.ID), "This is not your party.", StatusCodes.Status403Forbidden);
        Refusal.Unless(!asLeader || party.Leader == me.ID, "Only the leader can do this.", StatusCodes.Status403Forbidden);
        return party;
    }

    /// <summary>
    /// A party fills one side at most: 3v3 refuses a fourth member, and a 1v1 party is full with
    /// its creator alone.
    /// </summary>
    static void RefuseFull(Party party) => Refusal.Unless(
        party.Members.Length < GameModes.PlayersOfASide(party.GameMode), "This party is full.", StatusCodes.Status409Conflict);

    /// <summary>
    /// Each call has its own event list, so changes that run at the same time don't mix their news.
    /// </summary>
    Task<T> Change<T>(Func<SqliteConnection, PartyEvents, T> change)
    {
        var events = new PartyEvents(connections);
        return database.Write(db => change(db, events), _ => events.Push());
    }

    /// <summary>
    /// The value is there only because the generic overload needs a result.
    /// </summary>
    Task Change(Action<SqliteConnection, PartyEvents> change) => Change((db, events) =>
    {
        change(db, events);
        return true;
    });
}
