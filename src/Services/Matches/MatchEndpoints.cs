/*
 * Maps the routes by which game servers look up matches and tickets and report how a match ended,
 * and leaves the work to Tickets and Matches.
 */
namespace Tidehold.Services;

/// <summary>The game servers' look-ups and match reports. All need a server's key.</summary>
static class MatchEndpoints
{
    const int MostTickets = 20;

    public static void MapMatches(this IEndpointRouteBuilder api)
    {
        // The unused GameServer parameter must stay: binding it runs GameServer.BindAsync, which
        // refuses with 403 when the key fits no server.
        api.MapGet("/matchplay/mmmatch/{matchID}/info", (GameServer _, string matchID, Tickets tickets) =>
            new { matchInfo = tickets.Match(matchID) ?? throw Refusal.Missing("There is no such match.") });

        api.MapGet("/matchplay/mmticket", (GameServer _, string ticketIDs, Tickets tickets) =>
            new { tickets = tickets.For(TextList.Parse(ticketIDs, MostTickets)) });

        api.MapPost("/matchplay/matchend", (GameServer server, MatchEndReport report, Matches matches) => matches.End(server, report));

        api.MapPost("/matchplay/matchendabnormally", (GameServer _, AbnormalMatchEndReport report, Matches matches) =>
            matches.EndAbnormally(report));
    }
}
