/*
 * Maps the account routes to Accounts, which does the checking and refusing; the handlers only
 * unpack requests and shape replies. Both log-in routes end in the same LogIn, which tells an
 * e-mail address from a name by its "@".
 */
namespace Tidehold.Services;

static class AccountEndpoints
{
    public static void MapAccounts(this IEndpointRouteBuilder api)
    {
        api.MapPost("/auth/login/email", async (EmailLogin login, HttpContext context, Accounts accounts) =>
            new { sessionToken = await accounts.LogIn(login.email, login.password, Limits.AddressOf(context)) }).RequireRateLimiting(Limits.Login);

        api.MapPost("/auth/login/username", async (UsernameLogin login, HttpContext context, Accounts accounts) =>
            new { sessionToken = await accounts.LogIn(login.username, login.password, Limits.AddressOf(context)) }).RequireRateLimiting(Limits.Login);

        api.MapPost("/auth/signup/guest", async (Accounts accounts) =>
        {
            var (userID, sessionToken) = await accounts.SignUpGuest();
            // The member names become the fields of the JSON reply, so renaming these locals
            // changes what clients receive.
            return new { userID, sessionToken };
        }).RequireRateLimiting(Limits.Login);

        api.MapPost("/auth/guest/conversion/create", async (Player me, Accounts accounts) =>
        {
            var (id, token) = await accounts.StartConversion(me);
            return new { conversionRequest = new { id, token } };
        });

        // The token says which session ends, the player whose chat is closed.
        api.MapPost("/auth/logout", (Player me, HttpRequest request, Accounts accounts) =>
            accounts.LogOut(me, Player.TokenOf(request)));
    }
}
