namespace Tidehold.Services;

/// <summary>A game server that has shown its key. An endpoint that takes one is closed to everybody else.</summary>
public sealed record GameServer(string Name)
{
    public const string KeyHeader = "x-admin-key";

    public static ValueTask<GameServer> BindAsync(HttpContext context)
    {
        var server = context.RequestServices.GetRequiredService<GameServers>().Find(context.Request.Headers[KeyHeader].ToString());
        return ValueTask.FromResult(server ?? throw new Refusal("Only game servers may ask this.", StatusCodes.Status403Forbidden));
    }
}
