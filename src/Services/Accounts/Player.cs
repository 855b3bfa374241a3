namespace Tidehold.Services;

/// <summary>Who asks. An endpoint that takes one is open only to players who are logged in.</summary>
public sealed record Player(string ID)
{
    public const string TokenHeader = "x-session-token";

    public static ValueTask<Player> BindAsync(HttpContext context)
    {
        var player = context.RequestServices.GetRequiredService<Sessions>().Find(context.Request.Headers[TokenHeader].ToString());
        return ValueTask.FromResult(player ?? throw new Refusal("Please log in again.", StatusCodes.Status401Unauthorized));
    }
}
