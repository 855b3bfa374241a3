namespace Tidehold.Services;

/// <summary>A player who is logged in, or a game server with its key.</summary>
public sealed record PlayerOrServer
{
    public static async ValueTask<PlayerOrServer> BindAsync(HttpContext context)
    {
        if (GameServer.IsClaimedBy(context.Request)) await GameServer.BindAsync(context);
        else await Player.BindAsync(context);
        return new PlayerOrServer();
    }
}
