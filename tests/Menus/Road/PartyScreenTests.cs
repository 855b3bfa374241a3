/*
 * Plays the party lobby with one or two clients and checks what each of them sees when members
 * join, leave, are kicked or look for a match. A lobby learns of changes in two ways: from events
 * that the chat service delivers, and from polls of match/ongoing. Several tests cut off one way,
 * by removing the package receiver or refusing the polls, to check the other or the order in which
 * the two arrive. Some feed events by hand to OnMessageRecievedCallback, as text made of the kind,
 * the party's ID and a user's ID, parted by bars.
 */
using Tidehold.API;
using Tidehold.Game.Ui.Front;
using Tidehold.Services;

namespace Tidehold.Menus.Tests;

public sealed class PartyScreenTests
{
    [Fact]
    public async Task Members_see_each_other_and_only_the_leader_leads()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (first, second) = (await game.Open(), await game.Open());
        await game.OpenLobby(first, TeamMode.Team);
        await game.Join(second, first);
        await game.Until(() => first.Reads(second.Name) && second.Reads(first.Name));
        Assert.Equal(first.Text("gameLobbyID"), second.Text("gameLobbyID"));
        // The kick and find-match buttons belong to the leader, which later steps use to tell who
        // leads.
        Assert.Equal((true, false, false), (first.IsSeen("kickBtn"), second.IsSeen("kickBtn"), second.IsSeen("findMatchBtn")));

        // The new name is set on one client and must reach the other's lobby without anybody
        // joining again.
        second.Do(() => second.Facade.Run(second.Facade.UpdateProfileName("Coral", successCallback: null, failCallback: null)));
        await game.Until(() => first.Reads("Coral"));

        first.Strike(Key.Enter);
        await game.Until(() => second.IsSeen("findingPanel") && !first.IsOpen("front/wait"));
        Assert.False(first.IsSeen("kickBtn"));
        // The member, not the leader, cancels here: the search ends for both, and the leader gets
        // his button back.
        second.Click("cancelFindMatchBtn");
        await game.Until(() => first.IsSeen("findMatchBtn") && !second.IsOpen("front/wait"));

        first.Click("changeLeaderBtn");
        await game.Until(() => second.IsSeen("kickBtn") && !first.IsSeen("findMatchBtn"));
        // Only the event tells why he is out of the party; on a busy machine his polls would outrun it.
        first.Do(() => WebService.SendThrough(new FaultyLine { Refused = "match/ongoing" }));
        second.Click("kickBtn");
        await game.Until(() => first.IsOpen("front/message") && !second.Reads(first.Name));
        // Time for anything that comes after the kick to replace its message; the text checked
        // next must still be the kick's.
        await game.Pass(2);
        await game.Acknowledge(first, "You have been kicked from the lobby.");
        Assert.True(first.IsOpen("front/menu"));
        Assert.Equal(("", ""), (first.Facade.CurrentPoolingID, first.Facade.CurrentPoolingLeaderID));
    }

    [Fact]
    public async Task Polls_make_up_for_lost_events_and_a_vanished_party_ends_the_lobby()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (deaf, other) = (await game.Open(), await game.Open());
        // Without a receiver this client gets no events, so whatever it learns from here on comes
        // from its polls.
        deaf.Facade.chatService.SetOnPackageReceived(null);
        await game.OpenLobby(other, TeamMode.Duo);
        await game.Join(deaf, other);
        await game.Until(() => other.Reads(deaf.Name));
        other.Strike(Key.Escape);
        other.ClickOn("Leave");
        // The find-match button shows that the poll brought more than a shorter list: the one who
        // stayed now leads.
        await game.Until(() => !deaf.Reads(other.Name) && deaf.IsSeen("findMatchBtn"));

        // Takes him out directly at the backend. A poll can tell that the party is gone but not
        // why, so the message speaks of no kick.
        await game.Backend.Get<Parties>().LeaveAny(deaf.UserID);
        await game.Acknowledge(deaf, "You are no longer in this party.");
        Assert.True(deaf.IsOpen("front/mode"));
    }

    [Theory]
    [InlineData("", "please type lobby id to join.")]
    [InlineData("../../1", "Cannot join this lobby.")]
    public async Task A_bad_party_id_gets_a_message_and_no_lasting_overlay(string id, string message)
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var player = await game.Open();
        player.Strike(Key.Enter);
        player.Type("inputLobbyID", id);
        player.Click("joinButton");
        await game.Acknowledge(player, message);
        Assert.True(player.IsOpen("front/mode") && !player.IsOpen("front/wait"));
    }

    [Fact]
    public async Task Malformed_and_foreign_party_events_change_nothing()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var player = await game.Open();
        await game.OpenLobby(player, TeamMode.Team);
        var (pool, me) = (player.Facade.CurrentPoolingID, player.UserID);
        // In order: no text, no kind, a kind without and with an empty ID, a kick without a user,
        // a kick that is right but for its capital letter, a leave for another party, and a join
        // by an unknown user. None may close the lobby, open a message or leave an overlay.
        string[] events = ["", "|", "pooling.invite", "pooling.invite|", $"pooling.kicked|{pool}", $"Pooling.kicked|{pool}|{me}", $"pooling.leave|1|{me}", $"pooling.join|{pool}|nobody"];
        foreach (var text in events)
            player.Do(() => player.Facade.OnMessageRecievedCallback(new MessagePackage { Channel = MessageChannel.System, Message = text }));
        await game.Pass(2);
        Assert.True(player.IsOpen("front/lobby") && !player.IsOpen("front/message") && !player.IsOpen("front/wait"));
    }

    [Fact]
    public async Task A_kick_is_told_as_one_also_when_a_poll_outruns_the_event()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        var pool = friend.Facade.CurrentPoolingID;
        // Cuts off both ways, events here and polls below, so that the test alone decides which
        // news arrives first.
        friend.Facade.chatService.SetOnPackageReceived(null);
        var line = new FaultyLine { Refused = "match/ongoing" };
        friend.Do(() => WebService.SendThrough(line));
        // Lets polls that were already on their way come to an end before he is taken out.
        await game.Pass(1);

        await game.Backend.Get<Parties>().LeaveAny(friend.UserID);
        // Lets a single poll through, which finds him without a party. That alone must not yet
        // bring up the general message, since the kick event may still be coming.
        line.Spared = 1;
        await game.Pass(3);
        // Proves that the spared poll was really sent; otherwise the event would have come first
        // and the test would show nothing.
        Assert.True(line.Spared < 1);
        friend.Do(() => friend.Facade.OnMessageRecievedCallback(new MessagePackage { Channel = MessageChannel.System, Message = $"pooling.kicked|{pool}|{friend.UserID}" }));

        await game.Acknowledge(friend, "You have been kicked from the lobby.");
    }

    [Fact]
    public async Task Who_leaves_while_the_lobby_looks_for_his_new_name_stays_away()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        await game.Until(() => leader.Reads(friend.Name));
        // The backend still counts the friend as a member, so a poll would rightly put him back on
        // the list and spoil the check.
        leader.Do(() => WebService.SendThrough(new FaultyLine { Refused = "match/ongoing" }));
        await game.Pass(6);

        // Both calls run in one go, so he leaves while the lookup started by the first is still
        // open. Its late answer must not add him again.
        leader.Do(() =>
        {
            var lobby = BtnControllerLobby.instance!;
            lobby.SetLobbyPlayers([leader.UserID, friend.UserID]);
            lobby.OnUserLeavedParty(friend.UserID);
        });
        await game.Pass(2);
        Assert.False(leader.Reads(friend.Name));
    }

    [Fact]
    public async Task A_kick_is_told_once_also_to_who_is_reading_something_else()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        await game.Until(() => leader.IsSeen("kickBtn"));

        // Opens a message of its own, so that the kick arrives while another one is being read.
        friend.Click("copyButton");
        leader.Click("kickBtn");
        // The emptied ID shows that the kick has been taken in, although the older message is
        // still in front. The kick's own message must wait its turn and come up once.
        await game.Until(() => friend.Facade.CurrentPoolingID == "");
        await game.Acknowledge(friend, "Copied lobby id to clipboard.");
        await game.Acknowledge(friend, "You have been kicked from the lobby.");
        await game.Pass(1);
        Assert.False(friend.IsOpen("front/message"));
    }

    [Fact]
    public async Task Whether_to_leave_is_answered_as_fast_as_the_player_likes_and_no_longer_asked_without_a_party()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        await game.Until(() => leader.IsSeen("kickBtn"));

        // Both keys mean staying: Escape closes the question, and Enter takes its default answer,
        // which is not to leave.
        foreach (var stay in (Key[])[Key.Escape, Key.Enter])
        {
            friend.StrikeAtOnce(Key.Escape);
            Assert.True(friend.Reads("Leave your party?"));
            friend.StrikeAtOnce(stay);
            Assert.True(friend.IsOpen("front/lobby") && !friend.IsOpen("front/message"));
        }

        friend.Strike(Key.Escape);
        Assert.True(friend.Reads("Leave your party?"));
        leader.Click("kickBtn");
        // Once he is out of the party the question has no sense left, so it must close by itself
        // and make room for the kick's message.
        await game.Until(() => !friend.Reads("Leave your party?"));
        await game.Acknowledge(friend, "You have been kicked from the lobby.");
        await game.Pass(1);
        Assert.False(friend.IsOpen("front/message"));
    }

    [Fact]
    public async Task An_event_from_before_the_search_does_not_end_it()
    {
        await using var game = await WholeGame.Start(hasStandIns: false);
        var (leader, friend) = (await game.Open(), await game.Open());
        await game.OpenLobby(leader, TeamMode.Duo);
        await game.Join(friend, leader);
        leader.Strike(Key.Enter);
        await game.Until(() => leader.IsSeen("findingPanel") && !leader.IsOpen("front/wait"));
        // Remembered before the events, because an unchanged ticket shows that the search was not
        // ended and started afresh, which the panel alone would not reveal.
        var (pool, ticket) = (leader.Facade.CurrentPoolingID, Ticket());

        // Both events tell what is already so, the same leader and a member who is present, as
        // late ones from before the search would.
        foreach (var text in (string[])[$"pooling.leaderChanged|{pool}|{leader.UserID}", $"pooling.join|{pool}|{friend.UserID}"])
            leader.Do(() => leader.Facade.OnMessageRecievedCallback(new MessagePackage { Channel = MessageChannel.System, Message = text }));
        await game.Pass(3);

        Assert.Equal((ticket, true), (Ticket(), leader.IsSeen("findingPanel")));

        string Ticket() => leader.Peer.Run(() => leader.Facade.CurrentTicketID);
    }

    [Fact]
    public async Task Only_a_backend_with_stand_ins_tells_its_queues_and_only_to_its_servers()
    {
        const string Queues = "/matchmaker/v1/queues";
        await using var hosted = await WholeGame.Start(hasStandIns: false);
        await using var local = await WholeGame.Start();
        await local.Backend.GameServer.Get(Queues);
        await Assert.ThrowsAsync<RefusedException>(() => hosted.Backend.GameServer.Get(Queues));
        await Assert.ThrowsAsync<RefusedException>(async () => await (await local.Backend.Guest()).Get(Queues));
    }
}
