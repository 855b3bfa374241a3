namespace Tidehold.Services;

/// <summary>
/// A game server that has sent its key. An endpoint that takes one is closed to everybody else; if its route has a
/// {serverName}, the key must be that server's.
/// </summary>
public sealed record GameServer(string Name)
{
    public static bool IsClaimedBy(HttpRequest request) => request.Headers.ContainsKey(WireHeaders.AdminKey);

    public static ValueTask<GameServer> BindAsync(HttpContext context) => ValueTask.FromResult(
        context.RequestServices.GetRequiredService<GameServers>()
            .Authenticate(context.Request.Headers[WireHeaders.AdminKey].ToString(), context.GetRouteValue("serverName") as string));
}
