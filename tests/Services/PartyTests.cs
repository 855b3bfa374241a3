/*
 * Exercises parties over HTTP: creating, inviting, joining, kicking, handing over the lead,
 * searching and leaving. Each test creates a party with Create, acts on it as different players
 * and reads the result back with Members, which also shows the order of the list, leader first.
 * What members are told is read from chat listeners that have to be open before the change. No
 * game server is set up, so a search that is started here stays open until something cancels it.
 */
namespace Tidehold.Services.Tests;

public sealed class PartyTests
{
    const string Parties = "/matchmaker/v1/ticketpooling";

    [Fact]
    public async Task Every_change_of_a_party_is_told_to_its_members()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var (leader, friend, third) = (players[0], players[1], players[2]);
        await leader.Befriend(friend);
        // Both listen before the party exists, so no message can be missed. Messages queue up
        // until NextText reads them, one at a time and in order.
        using var leaderHears = await backend.Listen(leader);
        using var friendHears = await backend.Listen(friend);
        var id = await Create(leader, "gamemode.rank.3v3");

        await leader.Put($"{Parties}/{id}/invite?toUserID={friend.ID}");
        // A message names the event, the party and a player. For an invitation that is the one who
        // invites, not the one invited.
        Assert.Equal($"pooling.invite|{id}|{leader.ID}", await friendHears.NextText());
        await friend.Put($"{Parties}/{id}/join");
        // The third player was not invited: knowing the ID of the party is enough to join it.
        await third.Put($"{Parties}/{id}/join");
        foreach (var hears in new[] { leaderHears, friendHears })
        {
            Assert.Equal($"pooling.join|{id}|{friend.ID}", await hears.NextText());
            Assert.Equal($"pooling.join|{id}|{third.ID}", await hears.NextText());
        }

        await leader.Put($"{Parties}/{id}/selectleader?userID={third.ID}");
        Assert.Equal($"pooling.leaderChanged|{id}|{third.ID}", await friendHears.NextText());
        // The new leader moves to the front, and the others keep their order behind him.
        Assert.Equal([third.ID, leader.ID, friend.ID], await Members(leader, id));
        await third.Put($"{Parties}/{id}/kick?userID={friend.ID}");
        // The kicked player is still told of it himself, though he is no longer a member.
        Assert.Equal($"pooling.kicked|{id}|{friend.ID}", await friendHears.NextText());

        await third.Put($"{Parties}/{id}/leave");
        // The old leader has read nothing since the joins, so the changes of the lead, the kick
        // and the leaving now come in the order in which they happened.
        Assert.Equal($"pooling.leaderChanged|{id}|{third.ID}", await leaderHears.NextText());
        Assert.Equal($"pooling.kicked|{id}|{friend.ID}", await leaderHears.NextText());
        Assert.Equal($"pooling.leave|{id}|{third.ID}", await leaderHears.NextText());
        // When the leader leaves, the next in the list takes over, and this is told after the
        // leaving itself.
        Assert.Equal($"pooling.leaderChanged|{id}|{leader.ID}", await leaderHears.NextText());
        Assert.Equal([leader.ID], await Members(leader, id));

        // The last member takes the party with him, so its ID leads nowhere afterwards.
        await leader.Put($"{Parties}/{id}/leave");
        Assert.Equal(404, (await Assert.ThrowsAsync<RefusedException>(() => leader.Get($"{Parties}/{id}"))).Status);
    }

    [Fact]
    public async Task Only_friends_can_be_invited_and_not_again_at_once()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var (leader, friend, stranger) = (players[0], players[1], players[2]);
        await leader.Befriend(friend);
        using var strangerHears = await backend.Listen(stranger);
        var id = await Create(leader, "gamemode.rank.5v5");
        // This reads id anew on each call, so after the assignment below it invites to the second
        // party.
        Task Invite(TestPlayer player) => leader.Put($"{Parties}/{id}/invite?toUserID={player.ID}");

        Assert.Equal("Only friends can be invited.", (await Assert.ThrowsAsync<RefusedException>(() => Invite(stranger))).Message);
        await Invite(friend);
        // Another party is no way round.
        id = await Create(leader, "gamemode.rank.3v3");
        // The wait holds between the two players, not for one party. Otherwise a new party would
        // allow a new invitation at once.
        await Assert.ThrowsAsync<RefusedException>(() => Invite(friend));
        // The wait is over when exactly this time has passed.
        backend.Time.Advance(TimeSpan.FromSeconds(PartyCommands.SecondsBetweenInvitations));
        await Invite(friend);

        // It doesn't matter which of the two started the friendship; the leader may invite him
        // now.
        await stranger.Befriend(leader);
        await Invite(stranger);
        // This is the first message the stranger hears, so the invitation that was refused above
        // never reached him.
        Assert.Equal($"pooling.invite|{id}|{leader.ID}", await strangerHears.NextText());
    }

    [Fact]
    public async Task Who_was_kicked_comes_back_only_when_he_is_invited()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(2);
        var (leader, friend) = (players[0], players[1]);
        await leader.Befriend(friend);
        var id = await Create(leader, "gamemode.rank.5v5");
        // A function rather than a task, since the same request is sent three times, with a
        // different outcome after the kick.
        Task Join() => friend.Put($"{Parties}/{id}/join");
        await Join();
        await leader.Put($"{Parties}/{id}/kick?userID={friend.ID}");

        Assert.StartsWith("You were kicked", (await Assert.ThrowsAsync<RefusedException>(Join)).Message);
        // The invitation lifts the ban that the kick left behind. It works at once, as this is the
        // first one he gets.
        await leader.Put($"{Parties}/{id}/invite?toUserID={friend.ID}");
        await Join();
        // Who comes back is put at the end like any newcomer.
        Assert.Equal([leader.ID, friend.ID], await Members(leader, id));
    }

    [Fact]
    public async Task Only_the_leader_rules_and_only_members_invite()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var (leader, member, stranger) = (players[0], players[1], players[2]);
        var id = await Create(leader, "gamemode.rank.3v3");
        await member.Put($"{Parties}/{id}/join");

        // Neither members nor strangers may kick or pass on the lead, and a stranger can't invite
        // himself. The leader has limits too: he can't hand the lead to somebody outside or kick
        // himself.
        foreach (var (player, path) in new[]
        {
            (member, $"kick?userID={leader.ID}"), (member, $"selectleader?userID={member.ID}"), (stranger, $"kick?userID={member.ID}"),
            (stranger, $"selectleader?userID={stranger.ID}"), (stranger, $"invite?toUserID={stranger.ID}"), (leader, $"selectleader?userID={stranger.ID}"),
            (leader, $"kick?userID={leader.ID}"),
        })
            await Assert.ThrowsAsync<RefusedException>(() => player.Put($"{Parties}/{id}/{path}"));
        await Assert.ThrowsAsync<RefusedException>(() => member.Post($"{Parties}/{id}/requestmatch"));
        // The list is the same as before, so none of the refused requests has changed anything on
        // its way.
        Assert.Equal([leader.ID, member.ID], await Members(leader, id));
    }

    [Fact]
    public async Task A_player_is_in_one_party_at_a_time_and_none_holds_more_than_a_side()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(5);
        var first = await Create(players[0], "gamemode.rank.3v3");
        // The range takes players 1 and 2. With the leader they are three, a full side of 3v3, so
        // the fourth is turned away.
        foreach (var player in players[1..3]) await player.Put($"{Parties}/{first}/join");
        Assert.Equal("This party is full.", (await Assert.ThrowsAsync<RefusedException>(() => players[3].Put($"{Parties}/{first}/join"))).Message);

        // Creating a party takes the player out of his old one, without a request to leave.
        var second = await Create(players[2], "gamemode.rank.5v5");
        Assert.Equal([players[0].ID, players[1].ID], await Members(players[0], first));
        // Joining does the same: he leaves the first party and stands behind the leader of the
        // second.
        await players[1].Put($"{Parties}/{second}/join");
        Assert.Equal([players[2].ID, players[1].ID], await Members(players[2], second));

        // A side of 1v1 is one player, so this party is full as soon as it is created.
        var alone = await Create(players[4], "gamemode.rank.1v1");
        await Assert.ThrowsAsync<RefusedException>(() => players[3].Put($"{Parties}/{alone}/join"));
    }

    [Fact]
    public async Task A_party_that_searches_can_not_be_joined_and_stops_when_somebody_leaves()
    {
        await using var backend = await TestBackend.Start();
        var players = await backend.Guests(3);
        var id = await Create(players[0], "gamemode.rank.3v3");
        await players[1].Put($"{Parties}/{id}/join");

        var ticket = (string)(await players[0].Post($"{Parties}/{id}/requestmatch"))["mmTicket"]!["ticketMatchmakerID"]!;
        // The ticket is written into the party, so a member who didn't start the search finds it
        // too.
        Assert.Equal(ticket, (string)(await players[1].Get($"{Parties}/{id}"))["pooling"]!["ticketMatchmakerID"]!);
        await Assert.ThrowsAsync<RefusedException>(() => players[2].Put($"{Parties}/{id}/join"));

        // Quitting the game says no more than this.
        await players[1].Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Offline, "Offline"));
        Assert.NotNull((await players[0].Get($"/matchmaker/v1/ticket/{ticket}/status"))["canceledAt"]);
        // An empty ticket ID means that the party is not searching, which opens it for others
        // again.
        Assert.Equal("", (string)(await players[0].Get($"{Parties}/{id}"))["pooling"]!["ticketMatchmakerID"]!);
        await players[2].Put($"{Parties}/{id}/join");
    }

    [Fact]
    public async Task Who_closes_one_of_two_windows_stays_in_his_party_and_online()
    {
        await using var backend = await TestBackend.Start();
        await backend.Page("/registration", ("name", "Marlin"), ("email", "marlin@harbour.net"), ("password", "tides & tales"));
        // Two logins to one account give two sessions with the same user ID. Parties and presence
        // go by that ID, so the windows share them.
        var (first, second) = (await LogIn(), await LogIn());
        using (await backend.Listen(first))
        {
            await first.Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Online, "Online"));
            var party = await Create(first, "gamemode.rank.3v3");
            // The second window says goodbye while both chats are open, and its own closes after
            // that. The other connection is what keeps the player in his party.
            using (await backend.Listen(second)) await Quit(second);
            // The backend notices the closed chat a little later. Without this wait the second
            // connection might still count when the first window quits, and the player would stay.
            await Patience.Until(() => backend.Get<ChatConnections>().CountOf(second.ID) == 1);

            Assert.Equal([first.ID], await Members(first, party));
            Assert.Equal(TDHUserPresenceType.Online, backend.Get<Presence>().Of(first.ID)!.presence);
            // Now his last window quits, so he leaves, and the party goes with its only member.
            await Quit(first);
            await Assert.ThrowsAsync<RefusedException>(() => first.Get($"{Parties}/{party}"));
        }

        static Task Quit(TestPlayer player) => player.Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Offline, "Offline"));

        async Task<TestPlayer> LogIn()
        {
            var login = new Dictionary<string, string> { ["username"] = "Marlin", ["password"] = "tides & tales" };
            // Logging in needs no session, so a player without a token sends it. The profile then
            // tells the user ID, which the tests need for comparing.
            var token = (string)(await new TestPlayer(backend.Http).Post("/api/v1/auth/login/username", login))["sessionToken"]!;
            var profile = (await new TestPlayer(backend.Http, token).Get("/api/v1/me/profile"))["profile"]!;
            return new TestPlayer(backend.Http, token, (string)profile["userID"]!);
        }
    }

    static async Task<string> Create(TestPlayer player, string mode) => (string)(await player.Post($"{Parties}?gameMode={mode}"))["pooling"]!["id"]!;

    static async Task<List<string>> Members(TestPlayer player, string id) =>
        [.. (await player.Get($"{Parties}/{id}"))["pooling"]!["userIDs"]!.AsArray().Select(member => (string)member!)];
}
