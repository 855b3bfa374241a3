/*
 * Maps the HTTP routes with which a player opens, polls and cancels a search and asks where he is,
 * and the one that shows a game server the queues. Handlers hold no state: they hand the bound
 * caller and the ticket id to Tickets, which checks membership.
 */
namespace Tidehold.Services;

static class TicketEndpoints
{
    public static void MapTickets(this IEndpointRouteBuilder matchmaker)
    {
        matchmaker.MapPost("/ticket", async (Player me, string gameMode, Tickets tickets) =>
            new { ticketID = await tickets.Create(me, gameMode) });

        // ToData leaves out match and connection once the ticket is cancelled, even if it had a
        // match.
        matchmaker.MapGet("/ticket/{id}/status", (Player me, string id, Tickets tickets) =>
            tickets.Status(me, id).ToData()).RequireRateLimiting(Limits.Polls);

        matchmaker.MapPut("/ticket/{id}/cancel", (Player me, string id, Tickets tickets) => tickets.Cancel(me, id));

        matchmaker.MapGet("/match/ongoing", (Player me, Whereabouts whereabouts) => whereabouts.Of(me)).RequireRateLimiting(Limits.Polls);
    }

    /// <summary>What stand-ins need to know to fill the empty seats.</summary>
    public static void MapQueues(this IEndpointRouteBuilder matchmaker) =>
        matchmaker.MapGet("/queues", (GameServer _, Matchmaker maker) => new { queues = maker.Queues() });
}
