/*
 * Checks how the room server seats players by their tickets, and which failure code the backend
 * gets when a match doesn't come about or breaks off. Enter connects a client whose pass is made
 * from the user's name. The test then lets the rooms run and reads the client's diary, the
 * server's tables and the codes that FakeBackend has collected. The manager gets that backend in
 * the constructor, before anybody connects.
 */
using Tidehold.Engine.Net;

namespace Tidehold.Matches.Tests.Rooms;

public sealed class TicketTests : IDisposable
{
    /// <summary>
    /// Has to stay in alphabetical order, since it is compared with sorted names. The first five
    /// leave out only red3, which keeps a match one player short.
    /// </summary>
    static readonly string[] Everybody = ["blue1", "blue2", "blue3", "red1", "red2", "red3"];

    readonly TestMatch rooms = TestMatch.Open();
    readonly FakeBackend backend = new();

    public TicketTests() => rooms.Manager.backend = backend;

    public void Dispose() => rooms.Dispose();

    [Fact]
    public void A_guest_who_names_a_ticket_gets_no_seat_and_costs_no_look_up()
    {
        var guest = rooms.Join();

        guest.Do(me => me.CmdSendTicketID("blue", "blue1"));
        rooms.Run(0.5);

        Assert.StartsWith("disconnected: this ticket is not", guest.Diary[^1]);
        Assert.Equal((0, 0), (rooms.Manager.preparedTeam.Count, backend.TicketLookUps));
    }

    [Fact]
    public void A_player_holds_one_seat_however_often_he_comes_or_asks()
    {
        Enter("blue2");
        var first = Enter("blue1");
        // The same user on a new connection takes over the seat, and the old connection is closed.
        var second = Enter("blue1");
        Assert.StartsWith("disconnected", first.Diary[^1]);
        Assert.Equal(["blue2", "blue1"], Seated());

        // Asking again from a connection that already has a seat costs him that seat.
        second.Do(me => me.CmdSendTicketID("blue", "blue1"));
        rooms.Run(0.5);

        Assert.Equal(["blue2"], Seated());
    }

    [Fact]
    public void When_a_side_never_fills_up_everybody_is_sent_back_and_it_is_reported_once()
    {
        foreach (var user in Everybody[..5]) Enter(user);

        rooms.RunUntil(() => rooms.Players.All(player => player.Diary.Contains("MatchCancelled")), within: 40);

        // The sixth comes too late, and five cancelled players still make a single report.
        Assert.Contains("MatchOver", Enter("red3").Diary);
        Assert.Equal([1000], backend.FailureCodes);
    }

    [Theory]
    [InlineData(false, new[] { 1000 })]
    [InlineData(true, new int[0])]
    public void Who_gives_up_before_all_are_there_ends_the_match_for_everybody_and_who_crashes_does_not(bool hasCrashed, int[] reports)
    {
        foreach (var user in Everybody[..5]) Enter(user);
        var (stays, leaves) = (rooms.Players[0], rooms.Players[1]);

        if (hasCrashed) rooms.Crash(leaves);
        else leaves.Do(leaves.Manager.StopClient);
        // Six seconds are enough for a deliberate exit to cancel the match for the others. After a
        // crash the match has to be open still, with nothing reported.
        rooms.Run(6);

        Assert.Equal(reports, backend.FailureCodes);
        Assert.Equal(!hasCrashed, stays.Diary.Contains("MatchCancelled"));
    }

    /// <summary>
    /// The server holds no match in these rows. In the last one the backend has not heard of an end
    /// and lists the player as entered, and that contradiction is reported with code 0.
    /// </summary>
    [Theory]
    [InlineData(true, false, new int[0])]
    [InlineData(true, true, new int[0])]
    [InlineData(false, true, new[] { 0 })]
    public void Who_comes_to_a_match_that_is_gone_is_sent_back(bool backendKnows, bool isReturning, int[] reports)
    {
        backend.HasEnded = backendKnows;
        if (isReturning) backend.Entered.Add("blue1");

        Assert.Contains("MatchOver", Enter("blue1").Diary);
        Assert.Equal(reports, backend.FailureCodes);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_comes_back_finds_his_seat_while_the_match_gathers_and_once_it_is_found(bool hasTicketID)
    {
        foreach (var user in Everybody[..5]) Enter(user);
        Enter("blue1", hasTicketID);
        Enter("red3");

        Assert.Contains("found 6", Enter("red1", hasTicketID).Diary);
        Assert.Equal(Everybody, rooms.Room.Present.Select(player => player.userID).Order());
    }

    [Fact]
    public void A_failed_hero_selection_is_reported_at_once()
    {
        // With an empty list QuickEntry has no hero to pick, so the selection runs out of time.
        foreach (var user in Everybody) _ = new QuickEntry(Enter(user, wait: 0).Manager, []);
        rooms.RunUntil(() => rooms.Players[0].Diary.Contains("selection"), within: 5);

        rooms.RunUntil(() => rooms.Players[0].Diary.Contains("NoHeroSelected"), within: 65);
        rooms.Run(0.1);

        Assert.Equal([3000], backend.FailureCodes);
    }

    [Fact]
    public void A_room_whose_start_up_fails_is_dissolved_and_reported()
    {
        // An empty match scene makes the start-up fail on a null reference after the hero
        // selection, when there already is a room that has to be removed.
        rooms.Do(() => rooms.Server.Peer.Scenes.Define(SceneNames.Match, static _ => { }));
        foreach (var user in Everybody) _ = new QuickEntry(Enter(user, wait: 0).Manager, ["Axolt", "Orca", "Yano"]);

        rooms.RunUntil(() => rooms.Players.All(player => player.Diary.Contains("MatchCancelled")), within: 15);
        rooms.Run(0.1);

        Assert.Equal([4000], backend.FailureCodes);
        Assert.Empty(rooms.Manager.gamerooms);
        rooms.ExpectError("NullReference");
    }

    [Fact]
    public void A_server_that_stops_reports_its_open_matches()
    {
        var player = Enter("blue1");

        rooms.Server.Stop();
        rooms.Run(0.2);

        Assert.Equal([5000], backend.FailureCodes);
        Assert.Equal("disconnected: it was stopped", player.Diary[^1]);
    }

    [Fact]
    public void Who_stays_after_his_match_loses_his_connection_and_his_pass_but_not_his_results()
    {
        foreach (var user in Everybody) _ = new QuickEntry(Enter(user, wait: 0).Manager, ["Axolt", "Orca", "Yano"]);
        rooms.RunUntil(() => rooms.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, within: 30);
        rooms.Do(() => rooms.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
        rooms.RunUntil(() => rooms.Manager.gamerooms.Count == 0, within: 12);
        // Replaced once the room is gone, so the new settings bear only on the clients that stayed
        // connected.
        rooms.Manager.settings = new RoomSettings();

        rooms.RunUntil(() => rooms.Manager.PlayerCount == 0, within: 70);

        // This pass was admitted before the match, so its refusal shows that it ended with the
        // match.
        var intruder = rooms.Connect(manager => manager.ticketPass = rooms.Players[0].Peer.Network.Pass);
        rooms.Run(0.5);
        Assert.Equal(["disconnected: it only admits players who have a match there"], intruder.Diary);
        Assert.Equal("started", rooms.Players[0].Diary[^1]);
        Assert.True(rooms.HandsOf(rooms.Players[0]).IsOpen("match/result"));
    }

    TestPlayer Enter(string user, bool hasTicketID = true, double wait = 0.6)
    {
        // The ticket is the name without its last character: "blue1" gives the ticket "blue" and
        // the pass "ticket blue blue1".
        var ticket = user[..^1];
        var player = rooms.Connect(manager => (manager.CurrentTicketID, manager.ticketPass) = (hasTicketID ? ticket : "", $"ticket {ticket} {user}"));
        // A wait of 0 lets several users connect side by side.
        rooms.Run(wait);
        return player;
    }

    IEnumerable<string?> Seated() => rooms.Manager.preparedTeam.Values.SelectMany(team => team.Players).Select(player => player.userID);
}
