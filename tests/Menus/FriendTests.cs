/*
 * Plays friendship, chat, invitations and parties between menu clients and guests who act only
 * through requests to the shared backend. What one side does reaches the other with a delay, so
 * the tests wait with Until or Sees and name the second client where both take part. FaultyLine
 * refuses requests, the backend's clock is moved on where a pause between invitations must pass,
 * and loading the hero selection takes the menu away to show what is kept for later. The theory
 * near the end only cuts text into lines.
 */
using Dapper;
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Menus.Tests;

public sealed class FriendTests(SharedBackend shared) : IClassFixture<SharedBackend>
{
    [Fact]
    public async Task Two_players_find_each_other_become_friends_and_talk()
    {
        using var ada = await MenuPlayer.Enter(shared.Backend);
        using var bo = await MenuPlayer.Enter(shared.Backend);
        ada.Click("friendsButton");
        await ada.Sees("Nobody here yet. Find a player by name.");
        ada.Type("searchInput", bo.Profile.name!);
        ada.Strike(Key.Enter);
        await ada.Sees("Add friend");
        ada.ClickOn("Add friend");
        Assert.True(ada.Reads("Asked"));

        await bo.Until(() => bo.IsSeen("notiPic"), ada);
        bo.Click("friendsButton");
        await bo.Sees("Accept");
        // A refused answer must leave the request and its mark in place, so that the same button
        // can be clicked again.
        bo.Line.Refused = "/accept";
        bo.ClickOn("Accept");
        await bo.IsRefused();
        Assert.True(bo.IsSeen("notiPic"));
        bo.Line.Refused = null;
        bo.ClickOn("Accept");
        Assert.False(bo.IsSeen("notiPic"));
        await bo.Sees("Online 1/1");

        bo.Click("chatButton");
        bo.Line.Refused = "chat/send";
        bo.Type("Ahoy");
        bo.Strike(Key.Enter);
        await bo.IsRefused();
        bo.Line.Refused = null;
        // Nothing is typed again: the refused text must still be in the field for this click to
        // send it.
        bo.Click("sendBtn");
        await bo.Until(() => bo.Lines("list") is ["Ahoy"]);

        ada.ClickOn("Back to your friends");
        await ada.Sees("Online 1/1");
        // Twice, so that a subscription that was left behind would show.
        ada.Click("chatButton");
        ada.Strike(Key.Escape);
        await ada.Sees("Online 1/1");
        ada.Click("chatButton");
        ada.Type("Hello");
        ada.Strike(Key.Enter);
        // The patterns match whole lists, so a line shown twice would fail here, as would a
        // missing older one.
        await ada.Until(() => ada.Lines("list") is ["Ahoy", "Hello"] && bo.Lines("list") is ["Ahoy", "Hello"], bo);
    }

    [Fact]
    public async Task What_was_written_while_the_chat_was_down_shows_when_it_is_back()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        var friend = await shared.Backend.Guest();
        await me.Befriend(friend);
        me.Click("friendsButton");
        await me.Until(() => me.Lines("friendList").Any(line => line.StartsWith("Guest")));
        me.Click("chatButton");
        await me.Sees("No messages. Calm water.");

        // Leads the chat away from the backend, so that the message posted next can't arrive over
        // it. It must turn up once ConnectToChatService has restored the line.
        me.Do(() => me.Facade.chatService.Connect("http://127.0.0.1:1"));
        me.Wait(0.2);
        await friend.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, me.Api.ID, "Ahoy"));
        me.Do(me.Facade.ConnectToChatService);

        await me.Sees("Ahoy");
    }

    [Fact]
    public async Task What_a_friend_writes_outside_the_conversation_shows_as_a_notice_and_a_flood_leaves_the_screen_free()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        var friend = await shared.Backend.Guest();
        var name = (string)(await friend.Get("/api/v1/me/profile"))["profile"]!["name"]!;
        await me.Befriend(friend);
        await OpenLobby(me, "0/1");

        // A text of this form is shown as it stands, while an ordinary message gets the sender's
        // name and a colon before it, as "Ahoy" does below.
        await Write($"{name} denied your invitation.");
        await me.Until(() => me.Lines("notices") is [var line] && line == $"{name} denied your invitation.");
        for (var i = 0; i < 10; i++) await Write("Ahoy");
        await me.Until(() => me.Lines("notices").Contains($"{name}: Ahoy"));
        me.Wait(0.5);
        // Eleven messages came in, but no more than three notices may stand on the screen at once.
        Assert.Equal(3, me.Lines("notices").Length);

        Task Write(string text) => friend.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, me.Api.ID, text));
    }

    [Fact]
    public async Task What_came_while_there_was_no_menu_is_told_once_there_is_one()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        var friend = await shared.Backend.Guest();
        await me.Befriend(friend);
        var party = await Invite();
        me.Do(() => me.Peer.Scenes.Load(SceneNames.HeroSelection));
        await me.Until(() => !me.IsOpen("front/menu"));
        // Gathers messages and party IDs as they reach the client. Waiting for both proves that
        // they came while there was no menu, before it is loaded again.
        var heard = new List<string?>();
        me.Facade.onReceivedMsgCallback.Add(package => heard.Add(package.Message));
        me.Facade.onInvited.Add(invitation => heard.Add(invitation.poolID));

        // The same friend invites the same player again, so the backend's pause between
        // invitations must be over first.
        shared.Backend.Time.Advance(TimeSpan.FromSeconds(PartyCommands.SecondsBetweenInvitations));
        // Invite opens a new party each time, so from here on party means the second one, which
        // Join enters and the kick ends.
        party = await Invite();
        await friend.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, me.Api.ID, "Ahoy"));
        await me.Until(() => heard.Contains("Ahoy") && heard.Contains(party));
        me.Do(() => me.Peer.Scenes.Load(SceneNames.MainMenu));
        await me.Until(() => me.IsOpen("front/invitation") && me.Lines("notices").Any(line => line.EndsWith(": Ahoy")));
        me.ClickOn("Join");
        await me.Until(() => me.IsOpen("front/lobby"));

        me.Do(() => me.Peer.Scenes.Load(SceneNames.HeroSelection));
        await me.Until(() => !me.IsOpen("front/menu") && !me.IsOpen("front/lobby"));
        await friend.Put($"/matchmaker/v1/ticketpooling/{party}/kick?userID={me.Api.ID}");
        // The client must have learned of the kick before the menu returns; otherwise the message
        // could be the work of the menu itself.
        await me.Until(() => me.Facade.CurrentPoolingID == "");
        me.Do(() => me.Peer.Scenes.Load(SceneNames.MainMenu));
        await me.Until(() => me.IsOpen("front/message"));
        Assert.Equal("You have been kicked from the lobby.", me.Text("errorText"));

        // The friend opens a party of his own and asks the player into it; the ID serves to
        // recognise the invitation and later to kick him.
        async Task<string> Invite()
        {
            var id = (string)(await friend.Post("/matchmaker/v1/ticketpooling?gameMode=gamemode.rank.5v5"))["pooling"]!["id"]!;
            await friend.Put($"/matchmaker/v1/ticketpooling/{id}/invite?toUserID={me.Api.ID}");
            return id;
        }
    }

    [Fact]
    public async Task Asking_back_answers_a_request_and_the_new_friend_can_be_invited()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        using var bo = await MenuPlayer.Enter(shared.Backend);
        // Bo asks first, past his own screens. The player then doesn't accept but asks Bo in turn,
        // which must count as the answer: both are friends and no request is left.
        await bo.Api.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(me.Api.ID));
        await OpenLobby(me, "0/0");
        me.Click("friendsButton");
        await me.Sees("Accept");
        me.ClickOn(bo.Name);
        me.ClickOn("Add friend");
        me.Strike(Key.Escape);

        await me.Sees("Online 1/1");
        Assert.False(me.Reads("Accept") || me.IsSeen("notiPic"));
        // Closes the friends panel over the lobby, where the new friend must now have a button.
        me.Strike(Key.Escape);
        await me.Sees("Invite");
    }

    [Fact]
    public async Task A_denied_request_goes_and_so_does_one_that_was_answered_elsewhere()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        TestPlayer[] askers = [await shared.Backend.Guest(), await shared.Backend.Guest()];
        foreach (var asker in askers) await asker.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(me.Api.ID));
        me.Click("friendsButton");
        await me.Sees("Accept");
        // Asking back settles the first asker's request at the backend without a click in the
        // panel, so the client may still list it.
        await me.Api.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(askers[0].ID));

        // Two clicks in a row may deny only one request, since the next row moves under the
        // pointer. After half a second a click counts again.
        me.Click("denyButton");
        me.Click("denyButton");
        Assert.True(me.Reads("Accept"));
        me.Wait(0.5);
        me.Click("denyButton");
        // One of the two requests was already settled, so denying it ends in a message, but its
        // row and the mark must go all the same.
        await me.Until(() => me.IsOpen("front/message"));

        Assert.False(me.Reads("Accept") || me.IsSeen("notiPic"));
    }

    [Fact]
    public async Task A_request_comes_into_the_open_panel_and_is_not_answered_in_anothers_place()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        TestPlayer[] askers = [await shared.Backend.Guest(), await shared.Backend.Guest()];
        me.Click("friendsButton");
        await me.Sees("Online 0/0");

        await Ask(askers[0]);
        await me.Sees("Accept");
        me.Wait(0.5);
        await Ask(askers[1]);
        await me.Until(() => me.Lines("requestPin") is ["2"]);
        // The second request has just changed the list, so this click must be ignored and both
        // stay. Half a second later the same click denies the newer request, and the first asker's
        // is left.
        me.Click("denyButton");
        Assert.Equal(2, me.Menu.friendRequestToMeListIDs.Count);
        me.Wait(0.5);
        me.Click("denyButton");
        Assert.Equal([askers[0].ID], me.Menu.friendRequestToMeListIDs);

        Task Ask(TestPlayer asker) => asker.Post("/api/v1/me/friend/request/create", new FriendRequestCreation(me.Api.ID));
    }

    [Fact]
    public async Task Friends_stand_by_presence_once_and_only_those_online_can_be_invited()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        // Makes one friend for each presence, named after it, such as "PlayingFriend", so that the
        // order of the list can be read from the names.
        foreach (var presence in Enum.GetValues<TDHUserPresenceType>())
        {
            var friend = await shared.Backend.Guest();
            await friend.Put("/api/v1/me/profile", new ProfileChange(name: $"{presence}Friend"));
            await friend.Put("/api/v1/me/presence", new PresenceChange(presence, ""));
            await me.Befriend(friend);
        }
        me.Click("friendsButton");
        // Asks for the list a second time while it is open; no friend may appear twice for it.
        me.Do(me.Menu.OnClickSeeFriend);
        // Playing counts as online too, which makes two of three.
        await me.Sees("Online 2/3");
        Assert.Equal(["OnlineFriend", "PlayingFriend", "OfflineFriend"], me.Lines("friendList").Where(line => line.EndsWith("Friend")));

        me.Line.Refused = "me/friend";
        me.Click("refreshBtn");
        await me.Sees("Online 0/0");
        Assert.True(me.Reads($"This could not be loaded. {FaultyLine.Reason}"));
        me.Line.Refused = null;
        me.Strike(Key.Escape);

        await OpenLobby(me, "2/3");
        // Each row has the same name, so the parent of the first one found leads to all of them.
        var buttons = me.Widget<Widget>("inviteListTransform").Parent!.Children.Select(row => row.Find<Button>("inviteButton")!).ToList();
        // In the order of the rows: the online friend can be invited, the playing one has a button
        // that can't be pressed, and the offline one has none.
        Assert.Equal([(true, true), (true, false), (false, false)], buttons.Select(button => (button.IsShown, button.IsInteractable)));

        me.Click(buttons[0]);
        Assert.True(me.Reads("10 s") && !buttons[0].IsInteractable);
        // The button counts these seconds in the client's time, not on the backend's clock.
        me.Wait(10);
        Assert.True(buttons[0].IsInteractable);
    }

    [Fact]
    public async Task A_friend_who_comes_online_under_the_pointer_is_not_invited_in_anothers_place()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        TestPlayer[] friends = [await shared.Backend.Guest(), await shared.Backend.Guest()];
        foreach (var friend in friends) await me.Befriend(friend);
        await OpenLobby(me, "0/2");
        // The backend lists them in an order of its own.
        if (me.Menu.friendListIDs[0] != friends[0].ID) Array.Reverse(friends);
        // The friend who is second in the list comes online first and so takes the top row. When
        // the other follows, he moves in above him.
        await friends[1].Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Online, ""));
        await me.Until(() => me.Reads("1/2"));
        var first = me.Widget<Button>("inviteButton");
        var pressed = FirstName();

        await friends[0].Put("/api/v1/me/presence", new PresenceChange(TDHUserPresenceType.Online, ""));
        // The button goes down while the row still shows the second friend and comes up after the
        // first has taken it. Such a click must invite neither, so the text stays "Invite".
        me.Press(first);
        await me.Until(() => me.Reads("2/2"));
        me.LetGo();
        Assert.NotEqual(pressed, FirstName());
        Assert.Equal("Invite", first.Find<Text>("inviteText")!.Value);
        // A second after the change a whole click works as usual and starts the countdown.
        me.Wait(1);
        me.Click(first);
        Assert.Equal("10 s", first.Find<Text>("inviteText")!.Value);

        string FirstName() => me.Lines("inviteListTransform").First(static line => line.StartsWith("Guest"));
    }

    [Fact]
    public async Task What_one_player_missed_is_not_told_to_the_next_who_logs_in()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        // The ID is kept now, because the client has another one after the second login.
        var (friend, own) = (await shared.Backend.Guest(), me.UserID);
        await me.Befriend(friend);
        me.Do(() => me.Peer.Scenes.Load(SceneNames.HeroSelection));
        await me.Until(() => !me.IsOpen("front/menu"));
        var heard = new List<string?>();
        me.Facade.onReceivedMsgCallback.Add(package => heard.Add(package.Message));
        await friend.Post("/api/v1/chat/send", new ChatPost(MessageChannel.Private, own, "Ahoy"));
        await me.Until(() => heard.Count > 0);

        // With a token that the backend doesn't know, loading the menu ends at the start page with
        // a message.
        me.Do(() => TDHSession.SaveSessionToken("ended"));
        me.Do(() => me.Peer.Scenes.Load(SceneNames.MainMenu));
        await me.Until(() => me.IsOpen("front/start") && me.IsOpen("front/message"));
        me.Strike(Key.Enter);
        // Without the stored guest token the next entry makes a new guest, as the changed ID
        // shows.
        me.Do(() => me.Peer.Secrets.Delete("GuestSessionTokenKey"));
        await me.EnterMenu();
        Assert.NotEqual(own, me.UserID);
        me.Wait(1);
        // The listener has stayed on through the change of player, so a message told again would
        // be a second entry.
        Assert.Single(heard);
    }

    [Fact]
    public async Task An_invitation_is_declined_then_taken_and_the_party_chats_by_name()
    {
        using var ada = await MenuPlayer.Enter(shared.Backend);
        using var bo = await MenuPlayer.Enter(shared.Backend);
        await ada.Befriend(bo.Api);
        await OpenLobby(ada, "1/1");
        var answers = new List<string?>();
        // Declining is sent to the leader as a chat message, so her answers can be read here.
        ada.Facade.onReceivedMsgCallback.Add(package => answers.Add(package.Message));

        ada.ClickOn("Invite");
        await bo.Sees("Invited you to join a Team match, 5 against 5.", ada);
        bo.ClickOn("Not now");
        // Waits for the button's own countdown as well. The backend keeps a separate pause, which
        // is passed by moving its clock.
        await ada.Until(() => answers.Count > 0 && ada.Reads("Invite"), bo);
        shared.Backend.Time.Advance(TimeSpan.FromSeconds(PartyCommands.SecondsBetweenInvitations));
        Assert.Equal([$"{bo.Profile.name} denied your invitation."], answers);

        bo.Click("settingsButton");
        ada.ClickOn("Invite");
        await bo.Until(() => bo.IsOpen("front/invitation"), ada);
        // The keys stay with the page behind the popup.
        bo.Strike(Key.Escape);
        Assert.True(bo.IsOpen("front/invitation") && !bo.IsOpen("front/settings"));
        // Closing the popup declines too, but with another text than "Not now".
        bo.Click("closeButton");
        await ada.Until(() => answers.Count > 1 && ada.Reads("Invite"), bo);
        Assert.Equal("Sorry. I am not available right now. Try to send me invitation later~", answers[1]);

        shared.Backend.Time.Advance(TimeSpan.FromSeconds(PartyCommands.SecondsBetweenInvitations));
        ada.ClickOn("Invite");
        await bo.Until(() => bo.IsOpen("front/invitation"), ada);
        bo.ClickOn("Join");
        await bo.Until(() => bo.IsOpen("front/lobby-chat"), ada);

        // T opens the chat. The letters that come while it is held belong to the key and must not
        // get into the line; typing counts only after it is let go.
        bo.Screens.Input.KeyDown(Key.T);
        bo.Type("t");
        bo.Type("t");
        bo.LetGo(Key.T);
        bo.Type("<color=#000000>mid");
        bo.Strike(Key.Enter);
        // The name is coloured by the client, but a tag that the sender typed goes through
        // Text.Plain and is shown as text.
        await ada.Until(() => ada.Lines("chatLines") is [var line] && line == $"<color=#D7AC5D>{bo.Profile.name}:</color> {Text.Plain("<color=#000000>mid")}", bo);

        bo.Strike(Key.Escape);
        Assert.True(bo.IsOpen("front/lobby") && bo.Screens.Focused == null);

        // Two strokes of Escape must still leave her in the lobby; she is out of the party only
        // after "Leave".
        ada.Strike(Key.Escape);
        ada.Strike(Key.Escape);
        Assert.True(ada.IsOpen("front/lobby"));
        ada.Strike(Key.Escape);
        ada.ClickOn("Leave");
        await ada.Until(() => ada.Facade.CurrentPoolingID == "");
        ada.Strike(Key.Enter);
        await ada.Until(() => ada.IsOpen("front/lobby-chat"));
        // The next lobby starts with an empty chat and shows nothing of the party she left.
        Assert.Empty(ada.Lines("chatLines"));
    }

    [Fact]
    public async Task Five_hundred_friends_are_all_listed_and_the_bar_leads_to_the_last()
    {
        using var me = await MenuPlayer.Enter(shared.Backend);
        var ownID = me.Api.ID;
        // Writes the friends straight into the tables: the numbers 100 to 599 give 500 players.
        // All have three digits, so Sailor599 is the last by text as well as by number.
        await shared.Backend.Get<Services.Database>().Write(db => db.Execute("""
            WITH RECURSIVE numbers(n) AS (SELECT 100 UNION ALL SELECT n + 1 FROM numbers WHERE n < 599)
            INSERT INTO players (userID, name) SELECT 'sailor' || n, 'Sailor' || n FROM numbers;
            INSERT INTO friends (userID, friendID) SELECT @ownID, userID FROM players WHERE userID LIKE 'sailor%'
            """, new { ownID }));
        me.Click("friendsButton");
        await me.Sees("Online 0/500");
        Assert.Equal(500, me.Lines("offline").Count(line => line.StartsWith("Sailor")));

        var list = me.Widget<ScrollView>("list");
        me.Press(list.Find("bar")!);
        // Pulling the bar to Y = 0 brings the end of the list into view, and the click then proves
        // that the last row is really there.
        me.MoveTo(Hands.Middle(list.Find("bar")!) with { Y = 0 });
        me.LetGo();
        me.ClickOn("Sailor599");
        Assert.Equal("Sailor599", me.Text("playerName"));
    }

    /// <summary>
    /// A blank at which a line breaks is used up: "a bcdefg" at width 3 gives "a", and the rest,
    /// having no blank, is cut into "bcd" and "efg". The emoji takes two chars, so a cut after
    /// three would split it; it moves to the next line whole.
    /// </summary>
    [Theory]
    [InlineData("abc", 3, "abc")]
    [InlineData("abcd", 3, "abc\nd")]
    [InlineData("abc def", 3, "abc\ndef")]
    [InlineData("a bcdefg", 3, "a\nbcd\nefg")]
    [InlineData("ab😀", 3, "ab\n😀")]
    public void A_bubble_breaks_at_a_blank_where_it_can(string text, int width, string lines) =>
        Assert.Equal(lines, MsgInPrivateChatManager.RecursiveCutString(text, width));

    /// <summary>
    /// Goes from the menu into a new lobby with two strokes of Enter. The count must read as given,
    /// online before all, as "1/2", so the friends are loaded before a test touches their rows.
    /// </summary>
    static async Task OpenLobby(MenuPlayer leader, string friendsOnline)
    {
        leader.Strike(Key.Enter);
        leader.Strike(Key.Enter);
        await leader.Until(() => leader.Reads(friendsOnline) && !leader.IsOpen("front/wait"));
        leader.Wait(0.1);
    }
}
