/*
 * Tests accounts from outside, through the web pages and the API of a backend that nearly every
 * test starts for itself with its own limits. Accounts are made and passwords changed with Page,
 * which returns HTML to search for a sentence; logins and profiles go through TestPlayer, which
 * throws RefusedException when the backend says no. Codes for new passwords are read from the mail
 * files in the backend's outbox folder, which CodeFromOutbox waits for. A test that expects a
 * refusal mostly checks as well that the proper way works, or that the limit was reached by a
 * known number of tries.
 */
using System.Text;

namespace Tidehold.Services.Tests;

public sealed class AccountTests
{
    /// <summary>
    /// The form of the one account that most tests register. The password has blanks and an
    /// "&amp;", which would cut the field short if a form were sent or read without proper
    /// encoding.
    /// </summary>
    static readonly (string, string)[] marlin = [("name", "Marlin"), ("email", "marlin@harbour.net"), ("password", "tides & tales")];

    /// <summary>For the browser, which stores the new password under it, and for the next try.</summary>
    const string KnownEmail = "name=\"email\" type=\"text\" autocomplete=\"username\"\\s+maxlength=\"254\" value=\"marlin@harbour.net\"";

    /// <summary>
    /// The rows differ from the registered spelling in case and in blanks around the name, and one
    /// gives the e-mail address as a user name. They must all lead to the same account.
    /// </summary>
    [Theory]
    [InlineData("email", "marlin@harbour.net")]
    [InlineData("username", "marlin")]
    [InlineData("username", " marlin ")]
    // The client takes a name with "@" for an e-mail address only when it has ".com" in it.
    [InlineData("username", "Marlin@Harbour.net")]
    public async Task A_registered_player_logs_in_by_name_or_by_e_mail(string way, string login)
    {
        await using var backend = await TestBackend.Start();
        Assert.Contains("Welcome aboard, Marlin", await backend.Page("/registration", marlin));

        var token = await LogIn(backend, way, login, "tides & tales");

        // The profile is fetched with the new token, which shows that the token works and whose it
        // is.
        var profile = (await new TestPlayer(backend.Http, token).Get("/api/v1/me/profile"))["profile"]!;
        Assert.Equal("Marlin", (string)profile["name"]!);
        Assert.Equal((int)TDHAccountType.Register, (int)profile["accountType"]!);
    }

    [Fact]
    public async Task A_wrong_name_and_a_wrong_password_look_the_same_and_are_not_tried_for_ever()
    {
        // Three tries at once are allowed for an account. The three wrong passwords below use them
        // up, and the earlier try for "Merlin" doesn't count against Marlin.
        await using var backend = await TestBackend.Start("--Limits:AccountBurst=3", "--Limits:AccountPerMinute=1");
        await backend.Page("/registration", marlin);

        var wrongName = await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Merlin", "tides & tales"));
        for (var i = 0; i < 3; i++)
        {
            var wrongPassword = await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Marlin", "tides and tales"));
            // Status and text must both be equal, or the answer would tell whether a name exists.
            Assert.Equal((wrongName.Status, wrongName.Message), (wrongPassword.Status, wrongPassword.Message));
        }
        // The password is right this time, so only the limit can refuse it. The capitals show that
        // another spelling of the name doesn't bring fresh tries.
        Assert.Equal(429, (await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "MARLIN", "tides & tales"))).Status);
    }

    [Fact]
    public async Task Passwords_stored_long_ago_still_match()
    {
        // The text names its own method and costs (argon2id, m, t, p) beside salt and hash.
        // Matches has to work with those, or players with old entries could no longer log in.
        const string stored = "$argon2id$v=19$m=47104,t=1,p=1$AQIDBAUGBwgJCgsMDQ4PEA==$f+khJ2lr0euvN/ID4DDJPVRJPUM3jzh5V3yGHblNIik=";
        var passwords = new Passwords();

        Assert.True(await passwords.Matches("Flut und Ebbe 7", stored));
        // One changed digit must fail, or a Matches that accepts everything would pass too.
        Assert.False(await passwords.Matches("Flut und Ebbe 8", stored));
    }

    [Fact]
    public async Task One_address_can_not_make_accounts_without_end()
    {
        // The two guests use up the burst of 2, so the third is refused.
        await using var backend = await TestBackend.Start("--Limits:AddressBurst=2", "--Limits:AddressPerMinute=1");
        await backend.Guests(2);

        Assert.Equal(429, (await Assert.ThrowsAsync<RefusedException>(backend.Guest)).Status);
    }

    [Fact]
    public async Task Names_and_addresses_are_given_once()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);

        // Only the name clashes here, and only the address in the next call. Both differ from
        // Marlin's in case alone, so each comparison must ignore case.
        Assert.Contains("Somebody else has this name", await backend.Page("/registration",
            ("name", "MARLIN"), ("email", "other@harbour.net"), ("password", "tides & tales")));
        Assert.Contains("This e-mail address has an account", await backend.Page("/registration",
            ("name", "Other"), ("email", "MARLIN@harbour.net"), ("password", "tides & tales")));
        // The name has five characters, so it is refused for what they are and not for its length.
        // The page must not give the markup back as it came.
        var page = await backend.Page("/registration", ("name", "\"><b>"), ("email", "x@y.z"), ("password", "tides & tales"));
        Assert.Contains("A name has 3 to 20 letters", page);
        Assert.DoesNotContain("<b>", page);
    }

    [Fact]
    public async Task A_mailed_code_changes_the_password_once_and_ends_all_sessions()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);
        var before = new TestPlayer(backend.Http, await LogIn(backend, "username", "Marlin", "tides & tales"));
        // The login yields just a token; the ID comes from the profile and is filled in before the
        // player is handed to Listen.
        before = before with { ID = (string)(await before.Get("/api/v1/me/profile"))["profile"]!["userID"]! };
        // Opened before the password changes, so that its end can be observed below.
        using var chat = await backend.Listen(before);

        const string email = "marlin@harbour.net";
        // The blank after the address must be gone in the page's field, as KnownEmail has none
        // before the closing quote.
        Assert.Matches(KnownEmail, await backend.Page("/forgetpassword", ("email", $"{email} ")));
        var code = await CodeFromOutbox(backend);
        // A wrong code must not use up the right one, which is still accepted in the next step, in
        // small letters too.
        var again = await backend.Page("/forgetpassword", ("email", email), ("code", "AAAA-AAAA"), ("password", "new tales"));
        Assert.Contains("not the code", again);
        Assert.Matches(KnownEmail, again);
        Assert.Contains("Your password is new", await backend.Page("/forgetpassword", ("email", email), ("code", code.ToLowerInvariant()), ("password", "new tales")));
        // The same code in its mailed spelling, so it fails for having been used and not for how
        // it is written.
        Assert.Contains("not the code", await backend.Page("/forgetpassword", ("email", email), ("code", code), ("password", "newer tales")));

        // The old token is dead, the open chat breaks, and the old password no longer logs in.
        Assert.Equal(401, (await Assert.ThrowsAsync<RefusedException>(() => before.Get("/api/v1/me/profile"))).Status);
        await chat.Broken();
        await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Marlin", "tides & tales"));
        await LogIn(backend, "username", "Marlin", "new tales");
    }

    [Fact]
    public async Task Strangers_who_ask_for_codes_neither_keep_the_owner_from_his_nor_fill_his_mailbox()
    {
        // The test's own requests come from the loopback range. Naming that range as a proxy lets
        // X-Forwarded-For decide which address a request counts for.
        await using var backend = await TestBackend.Start("--Proxies:0=127.0.0.0/8", "--Limits:AccountBurst=4", "--Limits:AccountPerMinute=1");
        await backend.Page("/registration", marlin);
        var codes = new List<string>();
        // Twenty addresses ask five times each, 100 requests in all. A new code is awaited in each
        // of the first five rounds; the later rounds only add pressure.
        for (var stranger = 1; stranger <= 20; stranger++)
        {
            for (var i = 0; i < 5; i++) await Ask($"203.0.113.{stranger}", ("email", "marlin@harbour.net"));
            if (codes.Count < 5) codes.Add(await CodeFromOutbox(backend, [.. codes]));
        }

        Assert.Contains("Any code of the last half hour works", await Ask("198.51.100.4", ("email", "marlin@harbour.net")));
        // The oldest code still works after all those requests. The second was never used, yet
        // fails afterwards, so one success ends the others too.
        Assert.Contains("Your password is new", await Reset(codes[0]));
        Assert.Contains("not the code", await Reset(codes[1]));
        // The 100 requests of the strangers and the owner's own have left five mails altogether.
        Assert.Equal(5, Directory.GetFiles(Path.Combine(backend.Data, "outbox"), "*.eml").Length);

        // After the change of password a new code is mailed again. It must fail at 31 minutes,
        // just past its half hour.
        await Ask("198.51.100.5", ("email", "marlin@harbour.net"));
        var last = await CodeFromOutbox(backend, [.. codes]);
        backend.Time.Advance(TimeSpan.FromMinutes(31));
        Assert.Contains("not the code", await Reset(last));

        Task<string> Reset(string code) => Ask("198.51.100.4", ("email", "Marlin@harbour.net"), ("code", code), ("password", "new tales"));

        // Builds the request by hand because it needs a header of its own for the sender's
        // address.
        async Task<string> Ask(string from, params (string, string)[] form)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "/forgetpassword");
            request.Content = new FormUrlEncodedContent(form.Select(field => KeyValuePair.Create(field.Item1, field.Item2)));
            request.Headers.Add("X-Forwarded-For", from);
            using var reply = await backend.Http.SendAsync(request);
            return await reply.Content.ReadAsStringAsync();
        }
    }

    [Fact]
    public async Task Mails_leave_through_the_mail_server_that_is_set()
    {
        using var harbour = new TestMailServer();
        await using var backend = await TestBackend.Start(harbour.Settings);
        await backend.Page("/registration", marlin);

        Assert.Contains("on its way", await backend.Page("/forgetpassword", ("email", "marlin@harbour.net")));

        // Until gives up with a message after Patience.Longest; awaiting the mail alone could hang
        // if none ever came.
        await Patience.Until(() => harbour.Mail.IsCompleted);
        var mail = await harbour.Mail;
        Assert.Contains("RCPT TO:<marlin@harbour.net>", mail);
        Assert.Contains("Ahoy Marlin", mail);
    }

    [Fact]
    public async Task Asking_for_a_code_does_not_tell_who_has_an_account()
    {
        // Nobody is registered here, so the address is unknown to the backend.
        await using var backend = await TestBackend.Start();

        var page = await backend.Page("/forgetpassword", ("email", "nobody@harbour.net"));

        Assert.Contains("If this address has an account, its code is with the host", page);
        Assert.Contains("value=\"nobody@harbour.net\"", page);
    }

    [Fact]
    public async Task A_guest_keeps_everything_when_the_account_becomes_their_own()
    {
        await using var backend = await TestBackend.Start();
        var guest = await backend.Guest();
        var request = (await guest.Post("/api/v1/auth/guest/conversion/create"))["conversionRequest"]!;

        // The page carries the request's id and token on in hidden fields, and the form below
        // sends them back together with the new account's data.
        var page = await backend.Page($"/guestconversion/?SessionID={request["id"]}&&TokenID={request["token"]}");
        (string, string)[] form = [("id", TestBackend.Hidden(page, "id")), ("token", TestBackend.Hidden(page, "token")), .. marlin];
        Assert.Contains("Welcome aboard", await backend.Page("/guestconversion/", form));

        var token = await LogIn(backend, "email", "marlin@harbour.net", "tides & tales");
        // The same user ID shows that the guest's account was converted and not replaced by a new
        // one.
        Assert.Equal(guest.ID, (string)(await new TestPlayer(backend.Http, token).Get("/api/v1/me/profile"))["profile"]!["userID"]!);
        Assert.Equal("You are no longer a guest.",
            (await Assert.ThrowsAsync<RefusedException>(() => guest.Post("/api/v1/auth/guest/conversion/create"))).Message);
        // The first two fields are the spent id and token. With another name and address the
        // refusal can't come from a clash with Marlin.
        Assert.Contains("has been used", await backend.Page("/guestconversion/", [.. form[..2], ("name", "Thief"), ("email", "t@h.f"), ("password", "tides & tales")]));
    }

    [Fact]
    public async Task Logging_out_ends_the_session_and_no_secret_is_stored_as_it_is()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);
        var guest = await backend.Guest();

        // The wildcard takes in the files beside the database whose names begin alike. Latin1
        // turns each byte into one character, so plain text can be found amid binary data.
        var stored = Encoding.Latin1.GetString(Directory.GetFiles(backend.Data, "tidehold.db*").SelectMany(Read).ToArray());
        // Finding the name proves that the search can see stored text; without it the two absences
        // below would mean nothing.
        Assert.Contains("Marlin", stored);
        Assert.DoesNotContain("tides & tales", stored);
        Assert.DoesNotContain(guest.Token!, stored);

        await guest.Post("/api/v1/auth/logout");
        Assert.Equal(401, (await Assert.ThrowsAsync<RefusedException>(() => guest.Get("/api/v1/me/profile"))).Status);
    }

    /// <summary>
    /// The way serves twice, as the last part of the path and as the name of the field: "email"
    /// posts to login/email with a field "email".
    /// </summary>
    static async Task<string> LogIn(TestBackend backend, string way, string login, string password) =>
        (string)(await new TestPlayer(backend.Http).Post($"/api/v1/auth/login/{way}",
            new Dictionary<string, string> { [way] = login, ["password"] = password }))["sessionToken"]!;

    /// <summary>
    /// Waits for a mail whose code isn't among the known ones and returns that code. The folder is
    /// created first, as listing it would throw before any mail had made it.
    /// </summary>
    static async Task<string> CodeFromOutbox(TestBackend backend, params string[] known)
    {
        var outbox = Directory.CreateDirectory(Path.Combine(backend.Data, "outbox"));
        var code = default(string);
        await Patience.Until(() => (code = outbox.GetFiles("*.eml").Select(CodeIn).FirstOrDefault(found => found != null && !known.Contains(found))) != null, "a new code");
        return code!;

        // The code stands in the first line indented by four blanks. A mail without such a line
        // gives null and is looked at again in the next round.
        static string? CodeIn(FileInfo mail) => File.ReadLines(mail.FullName).FirstOrDefault(static line => line.StartsWith("    "))?.Trim();
    }

    /// <summary>
    /// The running backend may still have the file open for writing, so the stream must share both
    /// reading and writing.
    /// </summary>
    static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
