/*
 * Serves the forms with which players register, turn a guest account into a lasting one, or choose
 * a new password. Fixed Page templates are shown on GET; a POST goes through Answer, which calls
 * Accounts and shows either the page that follows or the same form with the refusal's message. The
 * pages and forms pass through Guard, which sets their headers. A password reset takes two posts
 * to one route, told apart by the code field.
 */
using Microsoft.Net.Http.Headers;

namespace Tidehold.Services;

/// <summary>The pages that the game opens beside itself: a new account, a forgotten password, guest conversion.</summary>
static class AccountPages
{
    static readonly Page registration = new("Create your account", "One account for your heroes, friends and rank, on every machine.",
        "/registration", "Create account", Field.PlayerName, Field.Email, Field.NewPassword);

    static readonly Page conversion = new("Keep your progress", "Your guest account becomes yours for good, with all that it has earned.",
        "/guestconversion/", "Keep it", Field.PlayerName, Field.Email, Field.NewPassword);

    static readonly Page mailForgotten = new("Forgot your password?", "We mail you a code that lets you choose a new one.",
        "/forgetpassword", "Send the code", Field.Email);

    static readonly Page mailReset = new("Choose a new password", "If this address has an account, a code is on its way to it. Any code of the last half hour works.",
        "/forgetpassword", "Save password", Field.KnownEmail, Field.Code, Field.NewPassword with { Label = "New password" });

    /// <summary>
    /// Without a mail server only the wording changes; fields and path stay those of the mailed
    /// variant.
    /// </summary>
    static readonly Page hostForgotten = mailForgotten with
    {
        Text = "A code lets you choose a new one. This game sends no mail: ask its host for the code.",
        Button = "Make a code",
    };

    static readonly Page hostReset = mailReset with
    {
        Text = "If this address has an account, its code is with the host of this game, in the folder \"outbox\" of the backend's data. Any code of the last half hour works.",
    };

    public static void MapAccountPages(this IEndpointRouteBuilder app)
    {
        var hasMailServer = app.ServiceProvider.GetRequiredService<Settings>().Mail.Host != null;
        var (forgotten, reset) = hasMailServer ? (mailForgotten, mailReset) : (hostForgotten, hostReset);
        var pages = app.MapGroup("").AddEndpointFilter(Guard);
        pages.MapGet("/registration", registration.Show);
        pages.MapGet("/forgetpassword", forgotten.Show);
        // Neither id nor token has a Field, so the page carries them as hidden inputs to the post.
        // The with expression makes a new Page, so the shared template never holds one guest's
        // values.
        pages.MapGet("/guestconversion", (string? SessionID, string? TokenID) =>
            (conversion with { Values = new() { ["id"] = SessionID ?? "", ["token"] = TokenID ?? "" } }).Show());

        // These forms carry no cookie, so there is nothing that another site could abuse.
        var forms = pages.MapGroup("").DisableAntiforgery().RequireRateLimiting(Limits.Login);
        forms.MapPost("/registration", (IFormCollection form, Accounts accounts) => Answer(registration, form, async () =>
        {
            await accounts.Register(form["name"], form["email"], form["password"]);
            return new Page($"Welcome aboard, {form["name"].ToString().Trim()}", "Your account is ready. Go back to the game and log in.");
        }));
        forms.MapPost("/guestconversion", (IFormCollection form, Accounts accounts) => Answer(conversion, form, async () =>
        {
            await accounts.Convert(form["id"].ToString(), form["token"].ToString(), form["name"], form["email"], form["password"]);
            return new Page($"Welcome aboard, {form["name"].ToString().Trim()}", "Your account is yours for good. Go back to the game and play on.");
        }));
        // A post with only an address starts a reset; one that has a code field, even an empty
        // one, tries to finish it.
        forms.MapPost("/forgetpassword", (IFormCollection form, HttpContext context, Accounts accounts) => form.ContainsKey("code")
            ? Answer(reset, form, async () =>
            {
                await accounts.Reset(form["email"], form["code"].ToString(), form["password"], Limits.AddressOf(context));
                return new Page("Your password is new", "Go back to the game and log in with it.");
            })
            : Answer(forgotten, form, () =>
            {
                accounts.StartReset(form["email"], Limits.AddressOf(context));
                // The next form says only that a code is on its way if there is an account. It
                // carries the address in a hidden field, so that the second post knows whose
                // password to set.
                return Task.FromResult(reset with { Values = new() { ["email"] = form["email"].ToString().Trim() } });
            }));

        // Outside the guarded group: style and pictures get none of the page headers, only the
        // caching that WebFiles sets.
        app.MapGet("/web/{file}", WebFiles.Get);
    }

    /// <summary>The next page, or the same one again with what was wrong.</summary>
    static async Task<IResult> Answer(Page page, IFormCollection form, Func<Task<Page>> next)
    {
        try
        {
            return (await next()).Show();
        }
        catch (Refusal refusal)
        {
            // Keeps what was typed, and also id and token, without which a second try at a guest
            // conversion couldn't name its guest. The password is among these values, but Page
            // leaves password inputs empty.
            var known = page.Fields.Select(field => field.Name).Concat(["id", "token"]).Where(form.ContainsKey);
            return (page with { Notice = refusal.Message, Values = known.ToDictionary(name => name, name => form[name].ToString()) }).Show();
        }
    }

    /// <summary>The pages hold passwords and one-time tokens: no caching, no framing, no referrer.</summary>
    static ValueTask<object?> Guard(EndpointFilterInvocationContext context, EndpointFilterDelegate next)
    {
        // Headers are set before the handler runs, because they can't change once the response has
        // begun.
        var headers = context.HttpContext.Response.Headers;
        // What isn't listed is blocked, so no script runs, and the forms post only to this server.
        headers[HeaderNames.ContentSecurityPolicy] = "default-src 'none'; style-src 'self'; img-src 'self'; font-src 'self'; form-action 'self'; frame-ancestors 'none'; base-uri 'none'";
        headers[HeaderNames.CacheControl] = "no-store";
        headers["Referrer-Policy"] = "no-referrer";
        return next(context);
    }
}
