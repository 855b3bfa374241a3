namespace Tidehold.Services;

/// <summary>The caller. An endpoint that takes one is open only to players who are logged in.</summary>
public sealed record Player(string ID)
{
    public static ValueTask<Player> BindAsync(HttpContext context) =>
        ValueTask.FromResult(Of(context) ?? throw new Refusal("Please log in again.", StatusCodes.Status401Unauthorized));

    /// <summary>The player whose session token the request carries, or null. It is looked up once a request.</summary>
    public static Player? Of(HttpContext context)
    {
        if (context.Items.TryGetValue(typeof(Player), out var known)) return (Player?)known;
        var player = context.RequestServices.GetRequiredService<Sessions>().Find(TokenOf(context.Request));
        if (player != null) context.RequestServices.GetRequiredService<Presence>().Touch(player.ID, Limits.AddressOf(context));
        context.Items[typeof(Player)] = player;
        return player;
    }

    public static string TokenOf(HttpRequest request) => request.Headers[WireHeaders.SessionToken].ToString();
}
