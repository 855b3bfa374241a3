using System.Text;

namespace Tidehold.Services.Tests;

public sealed class AccountTests
{
    static readonly (string, string)[] marlin = [("name", "Marlin"), ("email", "marlin@harbour.net"), ("password", "tides & tales")];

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

        var profile = (await new TestPlayer(backend.Http, token).Get("/api/v1/me/profile"))["profile"]!;
        Assert.Equal("Marlin", (string)profile["name"]!);
        Assert.Equal((int)TDHAccountType.Register, (int)profile["accountType"]!);
    }

    [Fact]
    public async Task A_wrong_name_and_a_wrong_password_look_the_same_and_are_not_tried_for_ever()
    {
        await using var backend = await TestBackend.Start("--Limits:AccountBurst=3", "--Limits:AccountPerMinute=1");
        await backend.Page("/registration", marlin);

        var wrongName = await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Merlin", "tides & tales"));
        for (var i = 0; i < 3; i++)
        {
            var wrongPassword = await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Marlin", "tides and tales"));
            Assert.Equal((wrongName.Status, wrongName.Message), (wrongPassword.Status, wrongPassword.Message));
        }
        Assert.Equal(429, (await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "MARLIN", "tides & tales"))).Status);
    }

    [Fact]
    public async Task Passwords_stored_long_ago_still_match()
    {
        const string stored = "$argon2id$v=19$m=47104,t=1,p=1$AQIDBAUGBwgJCgsMDQ4PEA==$f+khJ2lr0euvN/ID4DDJPVRJPUM3jzh5V3yGHblNIik=";
        var passwords = new Passwords();

        Assert.True(await passwords.Matches("Flut und Ebbe 7", stored));
        Assert.False(await passwords.Matches("Flut und Ebbe 8", stored));
    }

    [Fact]
    public async Task One_address_can_not_make_accounts_without_end()
    {
        await using var backend = await TestBackend.Start("--Limits:AddressBurst=2", "--Limits:AddressPerMinute=1");
        await backend.Guests(2);

        Assert.Equal(429, (await Assert.ThrowsAsync<RefusedException>(backend.Guest)).Status);
    }

    [Fact]
    public async Task Names_and_addresses_are_given_once()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);

        Assert.Contains("Somebody else has this name", await backend.Page("/registration",
            ("name", "MARLIN"), ("email", "other@harbour.net"), ("password", "tides & tales")));
        Assert.Contains("This e-mail address has an account", await backend.Page("/registration",
            ("name", "Other"), ("email", "MARLIN@harbour.net"), ("password", "tides & tales")));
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
        before = before with { ID = (string)(await before.Get("/api/v1/me/profile"))["profile"]!["userID"]! };
        using var chat = await backend.Listen(before);

        var page = await backend.Page("/forgetpassword", ("email", "marlin@harbour.net "));
        Assert.Matches("autocomplete=\"username\"\\s+maxlength=\"254\" value=\"marlin@harbour.net\"", page);
        var id = TestBackend.Hidden(page, "id");
        var code = await CodeFromOutbox(backend);
        Assert.Contains("not the code", await backend.Page("/forgetpassword", ("id", id), ("code", "AAAA-AAAA"), ("password", "new tales")));
        Assert.Contains("Your password is new", await backend.Page("/forgetpassword", ("id", id), ("code", code.ToLowerInvariant()), ("password", "new tales")));
        Assert.Contains("not the code", await backend.Page("/forgetpassword", ("id", id), ("code", code), ("password", "newer tales")));

        Assert.Equal(401, (await Assert.ThrowsAsync<RefusedException>(() => before.Get("/api/v1/me/profile"))).Status);
        await chat.Broken();
        await Assert.ThrowsAsync<RefusedException>(() => LogIn(backend, "username", "Marlin", "tides & tales"));
        await LogIn(backend, "username", "Marlin", "new tales");
    }

    [Fact]
    public async Task A_code_stays_good_when_somebody_else_asks_for_another_until_one_is_used_or_half_an_hour_has_passed()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);
        var ids = new List<string>();
        var codes = new List<string>();
        for (var i = 0; i < 2; i++)
        {
            ids.Add(TestBackend.Hidden(await backend.Page("/forgetpassword", ("email", "marlin@harbour.net")), "id"));
            codes.Add(await CodeFromOutbox(backend, [.. codes]));
        }

        Assert.Contains("Your password is new", await Reset(0));
        Assert.Contains("not the code", await Reset(1));

        ids.Add(TestBackend.Hidden(await backend.Page("/forgetpassword", ("email", "marlin@harbour.net")), "id"));
        codes.Add(await CodeFromOutbox(backend, [.. codes]));
        backend.Time.Advance(TimeSpan.FromMinutes(31));
        Assert.Contains("not the code", await Reset(2));

        Task<string> Reset(int number) => backend.Page("/forgetpassword", ("id", ids[number]), ("code", codes[number]), ("password", "new tales"));
    }

    [Fact]
    public async Task Mails_leave_through_the_mail_server_that_is_set()
    {
        using var harbour = new TestMailServer();
        await using var backend = await TestBackend.Start(harbour.Settings);
        await backend.Page("/registration", marlin);

        Assert.Contains("on its way", await backend.Page("/forgetpassword", ("email", "marlin@harbour.net")));

        var mail = await harbour.Mail.WaitAsync(Patience.Longest, TestContext.Current.CancellationToken);
        Assert.Contains("RCPT TO:<marlin@harbour.net>", mail);
        Assert.Contains("Ahoy Marlin", mail);
    }

    [Fact]
    public async Task Asking_for_a_code_does_not_tell_who_has_an_account()
    {
        await using var backend = await TestBackend.Start();

        var page = await backend.Page("/forgetpassword", ("email", "nobody@harbour.net"));

        Assert.Contains("If this address has an account, its code is with the host", page);
        Assert.NotEmpty(TestBackend.Hidden(page, "id"));
    }

    [Fact]
    public async Task A_guest_keeps_everything_when_the_account_becomes_their_own()
    {
        await using var backend = await TestBackend.Start();
        var guest = await backend.Guest();
        var request = (await guest.Post("/api/v1/auth/guest/conversion/create"))["conversionRequest"]!;

        var page = await backend.Page($"/guestconversion/?SessionID={request["id"]}&&TokenID={request["token"]}");
        (string, string)[] form = [("id", TestBackend.Hidden(page, "id")), ("token", TestBackend.Hidden(page, "token")), .. marlin];
        Assert.Contains("Welcome aboard", await backend.Page("/guestconversion/", form));

        var token = await LogIn(backend, "email", "marlin@harbour.net", "tides & tales");
        Assert.Equal(guest.ID, (string)(await new TestPlayer(backend.Http, token).Get("/api/v1/me/profile"))["profile"]!["userID"]!);
        Assert.Equal("You are no longer a guest.",
            (await Assert.ThrowsAsync<RefusedException>(() => guest.Post("/api/v1/auth/guest/conversion/create"))).Message);
        Assert.Contains("has been used", await backend.Page("/guestconversion/", [.. form[..2], ("name", "Thief"), ("email", "t@h.f"), ("password", "tides & tales")]));
    }

    [Fact]
    public async Task Logging_out_ends_the_session_and_no_secret_is_stored_as_it_is()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", marlin);
        var guest = await backend.Guest();

        var stored = Encoding.Latin1.GetString(Directory.GetFiles(backend.Data, "tidehold.db*").SelectMany(Read).ToArray());
        Assert.Contains("Marlin", stored);
        Assert.DoesNotContain("tides & tales", stored);
        Assert.DoesNotContain(guest.Token!, stored);

        await guest.Post("/api/v1/auth/logout");
        Assert.Equal(401, (await Assert.ThrowsAsync<RefusedException>(() => guest.Get("/api/v1/me/profile"))).Status);
    }

    static async Task<string> LogIn(TestBackend backend, string way, string login, string password) =>
        (string)(await new TestPlayer(backend.Http).Post($"/api/v1/auth/login/{way}",
            new Dictionary<string, string> { [way] = login, ["password"] = password }))["sessionToken"]!;

    static async Task<string> CodeFromOutbox(TestBackend backend, params string[] known)
    {
        var outbox = Path.Combine(backend.Data, "outbox");
        using var late = new CancellationTokenSource(Patience.Longest);
        while (true)
        {
            if (Directory.Exists(outbox))
                foreach (var mail in Directory.GetFiles(outbox, "*.eml"))
                    if (File.ReadLines(mail).FirstOrDefault(line => line.StartsWith("    "))?.Trim() is { } code && !known.Contains(code))
                        return code;
            await Task.Delay(1, late.Token);
        }
    }

    static byte[] Read(string file)
    {
        using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }
}
