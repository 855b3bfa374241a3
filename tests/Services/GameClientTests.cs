/*
 * Runs the game's own client classes against a started backend, so that both halves of the
 * protocol are checked together. Get calls a service method with a callback and awaits the
 * response, Ask does so where a refusal is expected, and Peer.Run executes code as one client.
 * Each test has its own backend, two signed-up guests and a client with the server key, all made
 * in InitializeAsync. What arrives by chat comes later than the responses, so the tests wait for
 * it with Until.
 */
using System.Net;
using System.Net.Sockets;
using Tidehold.API;

namespace Tidehold.Services.Tests;

/// <summary>The game's half of the protocol against the real backend.</summary>
public sealed class GameClientTests : IAsyncLifetime
{
    const string Solo = "gamemode.rank.1v1", Trio = "gamemode.rank.3v3";

    /// <summary>
    /// Has to exist before the backend, which is told of it at the start under the name harbour.
    /// </summary>
    readonly TestGameServer harbour = new();
    TestBackend backend = null!;
    GameClient me = null!, friend = null!, server = null!;
    string myID = "", friendID = "";

    /// <summary>
    /// xUnit runs this before each test, on a new instance of the class, so no test sees the
    /// players or matches of another.
    /// </summary>
    public async ValueTask InitializeAsync()
    {
        backend = await TestBackend.Start(harbour.As("harbour"));
        me = new GameClient(backend.Url);
        friend = new GameClient(backend.Url);
        server = new GameClient(backend.Url, TestBackend.ServerKey);
        (myID, friendID) = (await me.SignUp(), await friend.SignUp());
    }

    /// <summary>
    /// Clients go first, then the backend they talk to, then the game server that the backend
    /// knows.
    /// </summary>
    public async ValueTask DisposeAsync()
    {
        foreach (var client in new[] { me, friend, server }) client.Dispose();
        await backend.DisposeAsync();
        harbour.Dispose();
    }

    [Fact]
    public async Task Players_log_in_and_show_who_they_are()
    {
        await backend.Page("/registration", ("name", "Marlin"), ("email", "marlin@harbour.com"), ("password", "tides & tales"));
        var byEmail = await me.Get<Service.LoginWithEmailResponse>(back => me.Service.LoginWithEmail("marlin@harbour.com", "tides & tales", back));
        var byName = await me.Get<Service.LoginWithEmailResponse>(back => me.Service.LoginWithUsername("Marlin", "tides & tales", back));
        // Asked while me is still the guest; the next line turns me into Marlin.
        var conversion = await me.Get<Service.IssueGuestAccountConversionResponse>(me.Service.IssueGuestAccountConversion);
        // The session is set inside me's own peer, so friend stays the guest he was.
        me.Peer.Run(() => TDHSession.SaveSessionToken(byName.sessionToken));

        // The percent sign and the ampersand must come back unchanged, which they would not if the
        // text were escaped wrongly on its way.
        await me.Get<Service.UpdateMyProfileInfoResponse>(back => me.Service.UpdateMyProfileInfo(3, null, "100% ahoy & more", back));
        var mine = (await me.Get<Service.GetMyProfileResponse>(me.Service.GetMyProfile)).profile!;
        Assert.Equal(("Marlin", 3, "100% ahoy & more", TDHAccountType.Register), (mine.name, mine.icon, mine.customText, mine.accountType));
        // Names are found whatever their case. The second name holds characters that would break a
        // query or a JSON text if not escaped, and it matches nobody.
        var found = await friend.Get<Service.BatchGetUserProfileResponse>(back => friend.Service.BatchGetUserProfileByUserNames(["marlin", "a&b=\"ü\""], back));
        Assert.Equal(mine.userID, Assert.Single(found.profiles!).userID);
        // A profile may be read by another player and also by the game server, which has a key in
        // place of a session.
        foreach (var asks in new[] { friend, server })
            Assert.Equal("Marlin", (await asks.Get<Service.GetUserProfileByUserIDResponse>(back => asks.Service.GetUserProfileByUserID(mine.userID, back))).profile!.name);

        await me.Get<Service.UpdateUserPresenceResponse>(back => me.Service.UpdateUserPresence(TDHUserPresenceType.Playing, "In match", back));
        var presence = await friend.Get<Service.GetUserPresenceResponse>(back => friend.Service.GetUserPresence(mine.userID, back));
        Assert.Equal(TDHUserPresenceType.Playing, presence.userPresence!.presence);
        await me.Get<BaseWSResponse>(me.Service.RecordAFK);

        var log = string.Join('\n', me.Log);
        // Shows that the log does hold contents. Without this, an empty log would pass the checks
        // below.
        Assert.Contains("Marlin", log);
        foreach (var secret in new[] { "tides & tales", "tides \\u0026 tales", byEmail.sessionToken!, byName.sessionToken!, conversion.token! })
            Assert.DoesNotContain(secret, log);
    }

    [Fact]
    public async Task Players_become_friends_and_keep_their_builds()
    {
        await me.Get<Service.CreateFriendRequestResponse>(back => me.Service.CreateFriendRequest(friendID, back));
        var request = Assert.Single((await friend.Get<Service.ListIncomingFriendRequestsResponse>(back => friend.Service.ListIncomingFriendRequests(0, 0, back))).requests!);
        Assert.Equal((myID, TDHFriendRequestStatus.Created), (request.fromUserID, request.status));
        // The rejection keeps me from asking again, not friend, so friend sends the second request
        // himself.
        await friend.Get<Service.RejectFriendRequestResponse>(back => friend.Service.RejectFriendRequest(request.id, back));
        await friend.Get<Service.CreateFriendRequestResponse>(back => friend.Service.CreateFriendRequest(myID, back));
        request = Assert.Single((await friend.Get<Service.ListSentFriendRequestsResponse>(back => friend.Service.ListSentFriendRequests(0, 0, back))).requests!);
        await me.Get<Service.AcceptFriendRequestResponse>(back => me.Service.AcceptFriendRequest(request.id, back));
        // Offset, limit and the expected count. A limit of 0 still gives the one friend, and an
        // offset of 1 skips him.
        foreach (var (offset, limit, friends) in new[] { (0, 0, 1), (0, 20, 1), (1, 0, 0), (1, 20, 0) })
            Assert.Equal(friends, (await me.Get<Service.ListFriendsResponse>(back => me.Service.ListFriends(offset, limit, back))).friendIDs!.Count);

        Assert.Equal("good", (await me.Get<Service.HealthCheckResponse>(me.Service.HealthCheck)).status);
        var chat = await me.Get<Service.DiscoverServiceResponse>(back => me.Service.DiscoverService("tdh.chatservice", "dev", back));
        Assert.Equal(backend.Url, chat.serviceURL);
        var hero = (await me.Get<Service.ListHeroesResponse>(me.Service.ListHeroes)).heroes!.Single(hero => hero.sku == "hero.axolt").id;
        var item = (await me.Get<Service.ListItemsResponse>(me.Service.ListItems)).items![0].id;
        // The order numbers are 2 and 0 on purpose: the places must come back in the sequence in
        // which they were sent, unsorted, and the place without an item must stay null.
        TDHItemSet[] places = [new() { order = 2, itemID = item }, new() { order = 0 }];
        await me.Get<Service.UpdateMyItemBuildResponse>(back => me.Service.UpdateMyItemBuild(hero, 3, "Tide & turn", places, back));
        var build = Assert.Single((await me.Get<Service.GetMyItemBuildsResponse>(back => me.Service.GetMyItemBuilds(hero, back))).itemBuilds!);
        Assert.Equal((3, "Tide & turn", item, null), (build.slot, build.name, build.itemSets![0].itemID, build.itemSets[1].itemID));
    }

    [Fact]
    public async Task A_party_comes_together_searches_and_talks()
    {
        // Asking each other makes them friends, which the private message further down needs.
        await me.Get<Service.CreateFriendRequestResponse>(back => me.Service.CreateFriendRequest(friendID, back));
        await friend.Get<Service.CreateFriendRequestResponse>(back => friend.Service.CreateFriendRequest(myID, back));
        var heard = new List<MessagePackage>();
        friend.Chat.SetOnPackageReceived(heard.Add);
        friend.Peer.Run(() => friend.Chat.Connect(backend.Url));
        me.Peer.Run(() => me.Chat.Connect(backend.Url));
        // Only friend's packages are counted, so only his connection must stand before the party
        // begins; what is sent earlier he would miss.
        await friend.Until(() => backend.Get<ChatConnections>().IsListening(friendID));

        var party = (await me.Get<Service.CreateMMTicketPoolingResponse>(back => me.Service.CreateMMTicketPooling(Trio, back))).pooling!;
        Assert.Equal(myID, party.GetLeaderUserID());
        await me.Get<BaseWSResponse>(back => me.Service.CreateMMTicketPoolingInvitation(party.id, friendID, back));
        await friend.Get<BaseWSResponse>(back => friend.Service.JoinMMTicketPooling(party.id, back));
        var ticket = (await me.Get<Service.RequestMatchWithTicketPoolingResponse>(back => me.Service.RequestMatchWithTicketPooling(party.id, back))).mmTicket!;
        // Friend did not ask for the match himself but can follow the party's ticket. Two players
        // can not fill a 3v3, so it has no match yet.
        var status = await friend.Get<Service.GetMMTicketStatusResponse>(back => friend.Service.GetMMTicketStatus(ticket.ticketMatchmakerID, back));
        Assert.Equal((null, null, null), (status.matchID, status.connection, status.canceledAt));
        // A member who is not the leader may cancel the search for the whole party.
        await friend.Get<BaseWSResponse>(back => friend.Service.CancelMMTicket(ticket.ticketMatchmakerID, back));
        status = await friend.Get<Service.GetMMTicketStatusResponse>(back => friend.Service.GetMMTicketStatus(ticket.ticketMatchmakerID, back));
        Assert.NotNull(status.canceledAt);

        await me.Get<ChatService.PostMessageResponse>(back => me.Chat.PostMessage(MessageChannel.Lobby, null, "Dragon?", back));
        await friend.Get<ChatService.PostMessageResponse>(back => friend.Chat.PostMessage(MessageChannel.Private, myID, "Not yet", back));
        var key = string.Join('-', new[] { myID, friendID }.Order(StringComparer.Ordinal).Prepend("private"));
        // From 0 the newest message comes first, here friend's only one. The party's message
        // belongs to another conversation.
        var messages = await me.Get<ChatService.RetrieveMessageResponse>(back => me.Chat.RetriveMessagesBySeqNo(MessageChannel.Private, key, 0, 10, back));
        Assert.Equal((friendID, "Not yet"), (messages.messages[0].Sender, messages.messages[0].Message));

        // The leadership has to change hands first: it is the new leader who then removes the old
        // one.
        await me.Get<BaseWSResponse>(back => me.Service.SelectLeaderOfMMTicketPooling(party.id, friendID, back));
        await friend.Get<BaseWSResponse>(back => friend.Service.KickUserOutOfMMTicketPooling(party.id, myID, back));
        // Read by the player who was just removed, who can still look at the party.
        Assert.Equal([friendID], (await me.Get<Service.GetMMTicketPoolingResponse>(back => me.Service.GetMMTicketPooling(party.id, back))).pooling!.userIDs!);
        await friend.Get<BaseWSResponse>(back => friend.Service.LeaveMMTicketPooling(party.id, back));

        // Seven packages: five notices about the party and two messages. Friend also hears of what
        // he did himself.
        await friend.Until(() => heard.Count == 7);
        Assert.Equal(
            [$"pooling.invite|{party.id}|{myID}", $"pooling.join|{party.id}|{friendID}", "Dragon?", "Not yet",
                $"pooling.leaderChanged|{party.id}|{friendID}", $"pooling.kicked|{party.id}|{myID}", $"pooling.leave|{party.id}|{friendID}"],
            heard.Select(package => package.Message));
    }

    [Fact]
    public async Task A_match_goes_from_its_tickets_to_the_leaderboard()
    {
        var mine = (await me.Get<Service.CreateMMTicketResponse>(back => me.Service.CreateMMTicket(Solo, back))).ticketID!;
        await friend.Get<Service.CreateMMTicketResponse>(back => friend.Service.CreateMMTicket(Solo, back));
        // The two solo tickets are enough for a 1v1, so a match can be found.
        await backend.FindMatch(myID);
        var match = (await me.Get<Service.GetOngoingMatchResponse>(me.Service.GetOngoingMatch)).ticket!;
        Assert.Equal(harbour.Address, match.connection);

        await server.Get<BaseWSResponse>(back => server.Service.ReportServerUsage("harbour", 2, back));
        // The second ticket ID does not exist and holds characters that need escaping. It must
        // neither fail the request nor add a ticket.
        var ticket = Assert.Single((await server.Get<Service.GetMMTicketsResponse>(back => server.Service.GetMMTickets([mine, "x&\"y"], back))).tickets!);
        Assert.Equal(Solo, (await server.Get<Service.GetMMMatchInfoResponse>(back => server.Service.GetMMMatchInfo(ticket.matchID, back))).matchInfo!.gameMode);
        // Local time with 250 milliseconds: the history must give back the same moment, so neither
        // the time zone nor the fraction may get lost on the way.
        var started = new DateTime(2026, 5, 1, 14, 3, 7, 250, DateTimeKind.Local);
        // Me wins with mmr 2 against 1, which puts him first on each leaderboard below.
        await server.Get<Service.ReportMatchEndResponse>(back => server.Service.ReportMatchEnd(ticket.matchID, started, started.AddMinutes(20), "BlueTeam",
            [new() { userID = myID, heroID = "h" }], [new() { userID = myID, win = true, mmr = 2, ace = 1 }, new() { userID = friendID, mmr = 1 }], back));
        // A player's client may not report the end of a match, not even of his own; that takes the
        // server's key.
        Assert.Equal(403, (await me.Ask<Service.ReportMatchEndResponse>(back => me.Service.ReportMatchEndAbnormally(ticket.matchID, 1000, "cheat", back))).statusCode);

        // The reported end frees the player: there is no ongoing match any more.
        Assert.Null((await me.Get<Service.GetOngoingMatchResponse>(me.Service.GetOngoingMatch)).ticket);
        // Friend reads me's history, so it is open to other players, and it holds the stats of
        // both.
        var played = Assert.Single((await friend.Get<Service.GetMatchPlayHistoryResponse>(back => friend.Service.GetMatchPlayHistory(myID, back))).history!);
        Assert.Equal((started, "h", 2), (played.matchPlay!.StartedAt, played.matchPlay.userPreparations![0].heroID, played.userStats!.Count));
        Assert.Equal(1, (await me.Get<Service.GetMatchPlayUserStatSummaryResponse>(back => me.Service.GetMatchPlayUserStatSummary(myID, back))).summary!.totalAce);
        Assert.Empty((await me.Get<Service.GetMatchPlayUserStatOverallResponse>(back => me.Service.GetMatchPlayUserStatOverall(myID, back))).overall!.heroClassPickings!);
        foreach (var board in Enum.GetValues<LeaderboardType>())
            Assert.Equal((myID, 1), (await me.Get<Service.GetLeaderboardResponse>(back => me.Service.GetLeaderboard(board, 1, 50, back))).entries!.Select(entry => (entry.userID, entry.rank)).First());
    }

    [Fact]
    public async Task The_chat_comes_back_by_itself_but_not_for_somebody_who_has_logged_out()
    {
        me.Peer.Run(() => me.Chat.Connect(backend.Url));
        var connections = backend.Get<ChatConnections>();
        // The backend closes the connection three times. Each wait succeeds only once the client
        // has connected again by itself.
        for (var i = 0; i < 3; i++)
        {
            await me.Until(() => connections.IsListening(myID));
            connections.Close(myID);
        }

        // Logs out through a second client with the same token, so the game's client does not know
        // and finds out by a 401.
        await new TestPlayer(backend.Http, me.Peer.Run(TDHSession.GetSessionToken)).Post("/api/v1/auth/logout");
        await me.Until(() => me.Log.Any(line => line.Contains("Error!") && line.Contains("401")));
        // Each try to connect asks for the webSocketURL and leaves it in the log, so counting
        // these lines counts the tries.
        var tries = me.Log.Count(line => line.Contains("webSocketURL"));
        var now = me.Peer.Clock.Now;
        // The clock is the peer's own. The count must stay the same while it moves on by 60.
        await me.Until(() => me.Peer.Clock.Now > now + 60);
        Assert.Equal(tries, me.Log.Count(line => line.Contains("webSocketURL")));
    }

    [Fact]
    public async Task A_chat_connection_that_is_never_answered_is_tried_anew()
    {
        // Port 0 lets the system pick a free one. The listener takes connections but sends
        // nothing, so the opening of the web socket stays unanswered.
        using var mute = new TcpListener(IPAddress.Loopback, port: 0);
        mute.Start();
        me.Peer.Run(() => me.Chat.Connect($"http://{mute.LocalEndpoint}"));
        await me.Until(mute.Pending);
        // Taking the first connection empties the queue, so Pending turns true again only for a
        // second try. It is kept open, since closing it would tell the client that it had failed.
        using var first = mute.AcceptTcpClient();

        await me.Until(mute.Pending);
    }
}
