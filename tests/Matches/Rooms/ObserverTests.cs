/*
 * Covers guests who watch a running match instead of playing. Running builds a server with one
 * match under way, Watch sends a guest in through WatchEntry, and Ask sends the request for a room
 * directly, which also allows rooms and players that WatchEntry wouldn't come up with. Each
 * refusal lands in the shared list refusals, in the order of the requests.
 */
using Tidehold.Engine.Net;
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests.Rooms;

public sealed class ObserverTests
{
    readonly List<string> refusals = [];

    [Fact]
    public void An_observer_looks_around_reads_the_scoreboard_sees_the_Nexus_fall_and_is_led_out()
    {
        using var match = Running(observers: true);
        var guest = Watch(match);
        var hands = match.HandsOf(guest);
        var isBack = false;
        guest.Manager.road.OnReturned.Add(() => isBack = true);
        match.Run(1);
        Assert.True(guest.Manager.isSpectating && guest.Manager.IsSpectator());
        Assert.Null(guest.Controller);
        // The observer takes no place in the room: only the two who play are counted.
        Assert.Equal(2, match.Room.allPlayer.Count);
        Assert.False(hands.IsOpen("front/match-loading") || hands.IsSeen("itemSuggestion") || hands.IsSeen("attackHero"));

        var camera = guest.Peer.Find<CameraController>()!;
        hands.Strike(Key.Space);
        // Space takes the camera to a viewpoint of the map; the offset is added because the camera
        // hangs away from the point it looks at.
        var place = TestMatch.Data.Map.Viewpoints[1].At + camera.offsetBlue;
        Assert.Equal(place, camera.Object.Position);
        hands.Hold(Key.D);
        match.Run(0.95);
        hands.LetGo(Key.D);
        // Measured from that viewpoint, hence the key is struck before the walk begins. The
        // tolerance allows for the frames at either end.
        Assert.Equal(10, camera.Object.Position.X - place.X, tolerance: 0.5);
        hands.Input.WheelTurn(-1);
        hands.Strike(Key.H);
        Assert.Equal(31, guest.Peer.Find<CameraView>()!.FieldOfView);
        Assert.False(hands.IsOpen("match/minimap"));
        hands.Strike(Key.H);
        hands.Strike(Key.Tab);
        // The first line is only checked for not being empty; the others are compared word for
        // word.
        Assert.Equal(["Yano", "0", "0", "0", "300"], hands.Lines("opponentPlayersContent")[1..]);
        Assert.NotEqual("", hands.Lines("opponentPlayersContent")[0]);

        match.Do(() => match.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
        match.Run(1);
        Assert.True(hands.Reads("Blue wins"));
        match.RunUntil(() => isBack, within: 11);
        Assert.False(guest.Peer.Network.IsActive);
    }

    [Fact]
    public void Who_cannot_watch_is_told_why()
    {
        // Has a server of its own, disposed before the next one starts, but writes to the same
        // list.
        using (var closed = Running(observers: false)) Watch(closed);
        using var match = Running(observers: true);
        // In order: a player of the match, a newcomer who names an unknown room, a newcomer after
        // the Nexus has fallen, and a guest whose WatchEntry finds no match. The ended match gets
        // the same answer as the unknown one.
        Ask(match, match.Players[0], match.Room.gameroomID);
        Ask(match, match.Join(), "nowhere");
        match.Do(() => match.Room.gameplayManager!.OnDestroyNexus(Fraction.Red));
        match.Run(0.2);
        Ask(match, match.Join(), match.Room.gameroomID);
        Watch(match);

        Assert.Equal(
            ["This server allows no observers.", "You are in a match already.", "That match isn't running.", "That match isn't running.", "No match is running there."],
            refusals);
        Assert.DoesNotContain(match.Players, player => player.Manager.isSpectating);
    }

    static TestMatch Running(bool observers)
    {
        var match = TestMatch.Open(observers: observers);
        match.Join("Axolt");
        match.Join("Yano");
        // The room exists before its GameplayManager does, so both are waited for, and then its
        // initialisation.
        match.RunUntil(() => match.Manager.gamerooms.Values.FirstOrDefault()?.gameplayManager is { isCompleteInitialize: true }, within: 30);
        return match;
    }

    TestPlayer Watch(TestMatch match)
    {
        var guest = match.Join();
        guest.Manager.road.OnWatchRefused.Add(refusals.Add);
        WatchEntry.Follow(guest.Manager);
        // OnEntered is raised by hand, after Follow and after the handler for refusals, so that
        // neither misses it.
        guest.Do(guest.Manager.road.OnEntered.Invoke);
        match.Run(0.5);
        return guest;
    }

    void Ask(TestMatch match, TestPlayer player, string room)
    {
        player.Manager.road.OnWatchRefused.Add(refusals.Add);
        player.Do(me => me.CmdRequestJoinRoom(room));
        // Long enough for the answer to arrive before the next request, which keeps refusals in
        // order.
        match.Run(0.3);
    }
}
