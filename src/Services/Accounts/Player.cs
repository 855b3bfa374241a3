namespace Tidehold.Services;

/// <summary>The caller. An endpoint that takes one is open only to players who are logged in.</summary>
public sealed record Player(string ID)
{
    public const string TokenHeader = "x-session-token";

    public static ValueTask<Player> BindAsync(HttpContext context) =>
        ValueTask.FromResult(Of(context) ?? throw new Refusal("Please log in again.", StatusCodes.Status401Unauthorized));

    /// <summary>The player whose session token the request carries, or null. It is looked up once a request.</summary>
    public static Player? Of(HttpContext context)
    {
        if (!context.Items.TryGetValue(TokenHeader, out var player))
            context.Items[TokenHeader] = player = context.RequestServices.GetRequiredService<Sessions>().Find(context.Request.Headers[TokenHeader].ToString());
        return (Player?)player;
    }
}
