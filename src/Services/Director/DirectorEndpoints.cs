namespace Tidehold.Services;

/// <summary>What game servers tell and ask; most of it under their own names.</summary>
static class DirectorEndpoints
{
    public static void MapDirector(this IEndpointRouteBuilder director)
    {
        // For whoever replaces the programs: whether somebody has a window open, and the matches that players can come back to.
        director.MapGet("/usage", (GameServer _, ChatConnections chat, Matches matches) => new { isPlayed = chat.Count > 0, matches = matches.Running() });

        var gameServer = director.MapGroup("/gameserver/{serverName}");

        gameServer.MapPost("/usage", (GameServer server, ServerUsageReport report, Heartbeats heartbeats, Idleness idleness) =>
        {
            heartbeats.Record(server, report);
            if (report.numberOfConnectingClient > 0) idleness.Reset();
        });

        gameServer.MapPost("/entry", async (GameServer server, PassRedemption request, MatchPasses passes) =>
            new { holder = await passes.Redeem(server, request) });

        gameServer.MapPost("/retire", (GameServer server, Fleet fleet) => fleet.Retire(server));
    }
}
