namespace Tidehold.Services;

/// <summary>A game server that has shown its key. An endpoint that takes one is closed to everybody else.</summary>
public sealed record GameServer(string Name)
{
    public static ValueTask<GameServer> BindAsync(HttpContext context)
    {
        var server = context.RequestServices.GetRequiredService<GameServers>().Find(context.Request.Headers["x-admin-key"].ToString());
        return ValueTask.FromResult(server ?? throw new Refusal("Only game servers may ask this.", StatusCodes.Status403Forbidden));
    }
}
