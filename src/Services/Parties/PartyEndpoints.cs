/*
 * Maps the party routes of the matchmaker to Parties, which does all checks and changes. Creating
 * stands alone, since there is no id yet; the other routes share a group whose id is the party's.
 * Only creating, reading and requesting a match answer with data.
 */
namespace Tidehold.Services;

static class PartyEndpoints
{
    public static void MapParties(this IEndpointRouteBuilder matchmaker)
    {
        matchmaker.MapPost("/ticketpooling", async (Player me, string gameMode, Parties parties) =>
            new { pooling = await parties.Create(me, gameMode) });

        var party = matchmaker.MapGroup("/ticketpooling/{id}");
        party.MapGet("", (Player me, string id, Parties parties) => new { pooling = parties.Get(me, id) }).RequireRateLimiting(Limits.Polls);
        party.MapPut("/join", (Player me, string id, Parties parties) => parties.Join(me, id));
        // toUserID is not in the route, so it is read from the query string, as userID is below.
        party.MapPut("/invite", (Player me, string id, string toUserID, Parties parties) => parties.Invite(me, id, toUserID));
        party.MapPut("/leave", (Player me, string id, Parties parties) => parties.Leave(me, id));
        party.MapPut("/kick", (Player me, string id, string userID, Parties parties) => parties.Kick(me, id, userID));
        party.MapPut("/selectleader", (Player me, string id, string userID, Parties parties) => parties.SelectLeader(me, id, userID));
        party.MapPost("/requestmatch", async (Player me, string id, Parties parties) =>
            new { mmTicket = await parties.RequestMatch(me, id) });
    }
}
