namespace Tidehold.Services;

/// <summary>Where the backend has a player: in which party and in which match. His client asks once a second, and goes there.</summary>
sealed class Whereabouts(Database database, Tickets tickets, GameServers servers)
{
    /// <summary>Only what there is has a key.</summary>
    public Dictionary<string, object> Of(Player me)
    {
        var data = new Dictionary<string, object>();
        var (match, ticket) = tickets.Ongoing(me);
        if (match != null) data["matchInfo"] = match;
        if (ticket != null) data["ticket"] = ticket;
        if (database.Read(db => Party.Of(db, me.ID)) is not { } party) return data;
        data["pooling"] = party.ToPooling();
        if (party.TicketID != null && ticket == null && servers.AreSilent) data["lacksServer"] = true;
        return data;
    }
}
