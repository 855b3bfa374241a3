/*
 * Lets guests join an open server, with no match prepared, and watches how they are paired and
 * recognised. Progress is read from each player's Diary, identity from the userID that his own
 * client holds. The server, its clock and its players belong to the test instance, so nothing
 * carries over from one test to the next.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Matches.Tests.Rooms;

/// <summary>Players without tickets: how they meet, and how the server knows them again.</summary>
public sealed class GuestTests : IDisposable
{
    readonly TestMatch rooms = TestMatch.Open();

    public void Dispose() => rooms.Dispose();

    [Fact]
    public void Two_friends_meet_however_far_apart_they_come()
    {
        var early = rooms.Join("Axolt");
        rooms.Run(120);

        rooms.Join("Yano");

        rooms.RunUntil(() => early.Diary.Contains("found 2"), within: 1);
    }

    /// <summary>
    /// Three search at once, which makes one pair and leaves one over. The fourth has to be matched
    /// with him, or one of the four diaries lacks "found 2".
    /// </summary>
    [Fact]
    public void Who_is_left_over_from_a_rush_meets_the_next_one()
    {
        for (var i = 0; i < 3; i++) rooms.Join();
        foreach (var player in rooms.Players) player.Do(me => me.CmdStartMatchMakingRequest());
        rooms.Run(0.5);

        rooms.Join("Yano");

        rooms.RunUntil(() => rooms.Players.All(player => player.Diary.Contains("found 2")), within: 1);
    }

    [Fact]
    public void A_pass_that_was_used_lets_nobody_in_as_its_owner()
    {
        var player = rooms.Join();
        // The pass is copied before the return spends it; the other client below presents this
        // same one.
        var (userID, overheard) = (UserOf(player), player.Peer.Network.Pass);
        player = rooms.Return(player);
        rooms.Run(0.3);

        var thief = rooms.Connect(manager => manager.ticketPass = overheard);
        rooms.Run(0.3);

        Assert.Equal(userID, UserOf(player));
        Assert.NotEqual(userID, UserOf(thief));
    }

    [Fact]
    public void A_client_that_dies_before_it_has_stored_its_new_pass_comes_back_with_the_old_one()
    {
        var player = rooms.Join();
        var userID = UserOf(player);
        // Client and server get one frame each before the next death, too little for the client to
        // take in a new pass. The key counts connections: 1 for the first, then 2 and 3. Single
        // also shows that the dead connection's entry is gone.
        for (var deaths = 0; deaths < 2; deaths++)
        {
            player = rooms.Return(player);
            player.Frame(0.05);
            rooms.Server.Frame();
            Assert.Equal(deaths + 2, Assert.Single(rooms.Manager.players).Key);
        }

        player = rooms.Return(player);
        rooms.Run(0.3);

        Assert.Equal(userID, UserOf(player));
    }

    [Fact]
    public void A_server_for_tickets_turns_guests_away()
    {
        // Must be replaced before anyone joins, as the default settings admit no guests.
        rooms.Manager.settings = new RoomSettings();

        Assert.Equal(["disconnected: it only admits players who have a match there"], rooms.Join().Diary);
    }

    [Fact]
    public void Spells_and_builds_must_be_in_the_catalogue()
    {
        var player = rooms.Join("Axolt");
        // The opponent goes through the same steps but has no hero to take, which keeps the
        // selection open while the commands are tried.
        _ = new QuickEntry(rooms.Connect().Manager, []);
        rooms.RunUntil(() => player.Diary.Contains("selection"), within: 2);
        var item = TestMatch.Data.Catalogue.Shop.First().itemName;

        // The valid spell and build come first, so that a refused one has something to overwrite.
        // Refused are an unknown spell, an unknown item with a huge name, and seven items that are
        // each known, where only their number can be the reason.
        player.Do(me =>
        {
            me.CmdSetSelectedSpell("Sprint");
            me.CmdSetSelectedBuild([item]);
            me.CmdSetSelectedSpell("Doom");
            me.CmdSetSelectedBuild([new string('x', 20_000)]);
            me.CmdSetSelectedBuild([.. Enumerable.Repeat(item, 7)]);
        });
        rooms.Run(0.2);

        Assert.Equal("Sprint", rooms.Room.allPlayer[0].selectedSpell);
        Assert.Equal([item], rooms.Room.allPlayer[0].selectedBuild);
    }

    static string UserOf(TestPlayer player) => player.Peer.Run(() => player.Manager.localPlayer!.userID!);
}
