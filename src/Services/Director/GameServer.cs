namespace Tidehold.Services;

/// <summary>
/// A game server that has sent its key. An endpoint that takes one is closed to everybody else; if its route has a
/// {serverName}, the key must be that server's.
/// </summary>
public sealed record GameServer(string Name)
{
    public const string KeyHeader = "x-admin-key";

    public static ValueTask<GameServer> BindAsync(HttpContext context) => ValueTask.FromResult(
        context.RequestServices.GetRequiredService<GameServers>()
            .Authenticate(context.Request.Headers[KeyHeader].ToString(), context.GetRouteValue("serverName") as string));
}
