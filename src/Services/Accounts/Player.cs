namespace Tidehold.Services;

/// <summary>The caller. An endpoint that takes one is open only to players who are logged in.</summary>
public sealed record Player(string ID)
{
    public static ValueTask<Player> BindAsync(HttpContext context) =>
        ValueTask.FromResult(Of(context) ?? throw new Refusal("Please log in again.", StatusCodes.Status401Unauthorized));

    /// <summary>The player whose session token the request carries, or null. It is looked up once a request.</summary>
    public static Player? Of(HttpContext context)
    {
        if (!context.Items.TryGetValue(typeof(Player), out var player))
            context.Items[typeof(Player)] = player = context.RequestServices.GetRequiredService<Sessions>().Find(TokenOf(context.Request));
        return (Player?)player;
    }

    public static string TokenOf(HttpRequest request) => request.Headers[WireHeaders.SessionToken].ToString();
}
