/*
 * Checks the backend's rate limits: who is counted together, what a refusal looks like and what
 * stays open to others. Each test starts a backend with very small bursts, spends them, and sees
 * which request is the first to get a 429. Refills are set to one a minute where the exact count
 * matters. Post, Put and Get throw a RefusedException on refusal, so a bare call is a check in
 * itself, while Send returns the reply with its status code.
 */
using System.Net;
using System.Net.Http.Json;

namespace Tidehold.Services.Tests;

public sealed class LimitTests
{
    [Fact]
    public async Task A_player_who_floods_the_chat_is_stopped_and_nobody_else()
    {
        await using var backend = await TestBackend.Start("--Limits:WriteBurst=5", "--Limits:WritesPerMinute=1");
        var players = await backend.Guests(2);
        await backend.MakeFriends(players[0], players[1]);
        Task Write(int from) => players[from].Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, players[1 - from].ID, "ahoy"));

        // Five messages use up the burst of 5, so the sixth must be refused. Reading, and writing
        // by the other player, must still work after that.
        for (var i = 0; i < 5; i++) await Write(from: 0);

        Assert.Equal(429, (await Assert.ThrowsAsync<RefusedException>(() => Write(from: 0))).Status);
        await players[0].Get("/api/v1/me/profile");
        await Write(from: 1);
    }

    [Fact]
    public async Task The_answer_to_an_invitation_costs_the_invited_player_nothing()
    {
        await using var backend = await TestBackend.Start("--Limits:WriteBurst=20", "--Limits:WritesPerMinute=1");
        var players = await backend.Guests(2);
        var (leader, friend) = (players[0], players[1]);
        await backend.MakeFriends(leader, friend);
        var party = (string)(await leader.Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.5v5"))["pooling"]!["id"]!;
        Task Answer() => friend.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, leader.ID, "Not now"));
        // Eighteen messages out of a burst of 20 leave the friend two.
        for (var i = 0; i < 18; i++) await Answer();

        for (var i = 0; i < 10; i++)
        {
            // Each invitation must make up for the one answer that follows it, so ten rounds leave
            // the friend's two messages untouched.
            await leader.Put($"/matchmaker/v1/ticketpooling/{party}/invite?toUserID={friend.ID}");
            await Answer();
            // Moves the clock past the pause demanded between invitations, so that the next one is
            // let through.
            backend.Time.Advance(TimeSpan.FromSeconds(PartyCommands.SecondsBetweenInvitations));
        }

        // These two are what was left before the invitations. The third shows that the invitations
        // gave nothing extra either.
        await Answer();
        await Answer();
        await Assert.ThrowsAsync<RefusedException>(Answer);
    }

    [Fact]
    public async Task Made_up_tokens_share_one_bucket()
    {
        await using var backend = await TestBackend.Start();

        // Each token is used once, so with a bucket for each token no request could be refused. A
        // single 429 shows that they share one.
        var replies = await Task.WhenAll(Enumerable.Range(0, 200).Select(i =>
            new TestPlayer(backend.Http, $"made up {i}").Send(HttpMethod.Get, "/matchmaker/v1/ticket/x/status", null)));

        Assert.Contains(replies, reply => (int)reply["statusCode"]! == 429);
    }

    /// <summary>
    /// The first and third rows fix the IPv6 prefix at 48 bits: a difference in the fourth group
    /// still counts as one customer, one in the last bit of the third group does not. An IPv4
    /// address mapped into IPv6 equals the plain one.
    /// </summary>
    [Theory]
    [InlineData("2001:db8:0:1::1", "2001:db8:0:ffff::2", true)]
    [InlineData("::ffff:203.0.113.9", "203.0.113.9", true)]
    [InlineData("2001:db8:0:1::1", "2001:db8:1:1::1", false)]
    // Through two proxies of ours, of which the outer one changes.
    [InlineData("203.0.113.9, 127.0.0.8", "203.0.113.9, 127.0.0.9", true)]
    [InlineData("203.0.113.9, 127.0.0.8", "198.51.100.4, 127.0.0.8", false)]
    // Who writes the header himself is still known by the address that our proxy saw.
    [InlineData("1.1.1.1, 203.0.113.9", "2.2.2.2, 203.0.113.9", true)]
    public async Task All_addresses_of_one_customer_count_as_one(string one, string other, bool isSame)
    {
        // With a burst of 1 the first sign-up spends everything, so the status of the second tells
        // whether both addresses share a bucket.
        await using var backend = await TestBackend.Start("--Proxies:0=127.0.0.0/8", "--Limits:AddressBurst=1", "--Limits:AddressPerMinute=1");

        Assert.Equal(HttpStatusCode.OK, await SignUp(one));
        Assert.Equal(isSame ? HttpStatusCode.TooManyRequests : HttpStatusCode.OK, await SignUp(other));

        async Task<HttpStatusCode> SignUp(string from)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/auth/signup/guest");
            request.Headers.Add("X-Forwarded-For", from);
            using var reply = await backend.Http.SendAsync(request);
            return reply.StatusCode;
        }
    }

    [Fact]
    public async Task Many_guests_at_one_address_can_not_write_without_end_nor_keep_another_from_his_match()
    {
        await using var backend = await TestBackend.Start("--Limits:AddressWriteBurst=3", "--Limits:AddressWritesPerMinute=1", "--Limits:OwnWriteBurst=4");
        var guests = await backend.Guests(4);

        var replies = await Task.WhenAll(guests.SelectMany(guest => Enumerable.Repeat(guest, 3)).Select(guest => guest.Send(HttpMethod.Post, "/api/v1/me/afk", null)));

        // Twelve writes meet a burst of 3 for the address, so three pass and nine are refused.
        // They run at once, so which ones pass is open, and the codes are sorted before comparing.
        Assert.Equal([.. Enumerable.Repeat(200, 3), .. Enumerable.Repeat(429, 9)], replies.Select(reply => (int)reply["statusCode"]!).Order());
        // Alone, and in a party, as the menu does it.
        await guests[0].Put($"/matchmaker/v1/ticket/{(await guests[0].Post("/matchmaker/v1/ticket?gameMode=gamemode.rank.1v1"))["ticketID"]}/cancel");
        // With the address's burst spent, these calls must pass on the player's own allowance. The
        // first guest makes four of them, creating and cancelling a ticket, opening the party and
        // requesting the match, which is just OwnWriteBurst.
        var party = $"/matchmaker/v1/ticketpooling/{(await guests[0].Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.5v5"))["pooling"]!["id"]}";
        await guests[1].Put($"{party}/join");
        await guests[0].Post($"{party}/requestmatch");
        await guests[1].Put($"{party}/leave");
    }

    /// <summary>
    /// In the first row the header is believed and the owner's address has a count of its own. In
    /// the second it is believed too, but the two guesses have used up the account's total of 2. In
    /// the third the connection doesn't come from the named proxy, so the header is ignored and
    /// both callers count as one address.
    /// </summary>
    [Theory]
    [InlineData("127.0.0.0/8", 100, HttpStatusCode.OK)]
    [InlineData("127.0.0.1", 2, HttpStatusCode.TooManyRequests)]
    [InlineData("10.0.0.1", 100, HttpStatusCode.TooManyRequests)]
    public async Task Wrong_passwords_count_by_the_address_that_a_trusted_proxy_names_and_more_widely_by_account(
        string proxy, int accountTotal, HttpStatusCode owner)
    {
        await using var backend = await TestBackend.Start($"--Proxies:0={proxy}", "--Limits:AccountBurst=2", "--Limits:AccountPerMinute=1",
            $"--Limits:AccountTotalBurst={accountTotal}", "--Limits:AccountTotalPerMinute=1");
        await backend.Get<Accounts>().Register("Marlow", "marlow@example.org", "the right one");

        for (var i = 0; i < 2; i++) await LogIn("203.0.113.9", "a guess");

        // Even the right password is refused here, so the limit is applied whatever the password.
        Assert.Equal(HttpStatusCode.TooManyRequests, await LogIn("203.0.113.9", "the right one"));
        Assert.Equal(owner, await LogIn("198.51.100.4", "the right one"));

        async Task<HttpStatusCode> LogIn(string from, string password)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, "/api/v1/auth/login/username");
            request.Content = JsonContent.Create(new UsernameLogin("Marlow", password));
            request.Headers.Add("X-Forwarded-For", from);
            using var reply = await backend.Http.SendAsync(request);
            return reply.StatusCode;
        }
    }
}
