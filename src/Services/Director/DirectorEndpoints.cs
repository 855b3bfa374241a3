namespace Tidehold.Services;

/// <summary>What a game server does under its own name.</summary>
static class DirectorEndpoints
{
    public static void MapDirector(this IEndpointRouteBuilder director)
    {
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
