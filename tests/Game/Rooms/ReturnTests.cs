/*
 * Checks what the server does with a player's place when his program ends, be it a crash with a
 * new start, a second account asking for his data, or both clients stopping. The tests set up a
 * server and its clients in one process and move virtual time with Run or RunUntil. What a client
 * knows is read inside its own Peer.Run, while rooms, teams and warnings are read straight from
 * the server's objects.
 */
using Tidehold.Game.Net;
using Tidehold.Game.Simulation;

namespace Tidehold.Game.Tests.Rooms;

public sealed class ReturnTests
{
    /// <summary>
    /// In seconds: 20 frames of 0.05 s, the step in which RoomServer.Run moves time.
    /// </summary>
    const double TwentyTicks = 1;

    [Theory]
    [InlineData(0)]
    [InlineData(1.3)]
    [InlineData(7)]
    public void A_player_whose_program_died_has_his_hero_back_within_twenty_ticks(double secondsIntoTheMatch)
    {
        using var match = new RunningMatch();
        match.Rooms.Run(secondsIntoTheMatch);
        var hero = match.Red;

        // The second to join must own the red hero, or the NetId comparison below fails. Return
        // hands the old secrets to the new program.
        var player = match.Rooms.Return(match.Rooms.Players[1]);
        match.Rooms.RunUntil(() => player.Peer.Run(() => PlayerControllerTidehold.instance) != null, TwentyTicks);

        var own = player.Peer.Run(() => PlayerControllerTidehold.instance!);
        Assert.Equal(hero.Player!.NetId, own.NetId);
        Assert.Equal((Fraction.Red, Fraction.Red), (player.Manager.currentFraction, own.hero!.fraction));
        match.Rooms.Run(0.2);
        Assert.NotEmpty(match.Sent.Of("TargetSendOverallKill"));
        // Single throws if the user is entered twice or not at all.
        Assert.Contains(match.Rooms.Manager.players.Values.Single(one => one.userID == hero.Player.ownerUserID), match.Rooms.Room.teamRed);
    }

    [Fact]
    public void Who_comes_back_during_the_hero_selection_goes_on_there()
    {
        using var rooms = new RoomServer();
        rooms.Join("Axolt");
        var slow = rooms.Join();
        // He reports ready but has no QuickEntry yet, so the room waits in the hero selection
        // while his program is replaced.
        slow.Manager.road.OnMatchFound += _ => slow.Player.CmdSendReadySignal(slow.Manager.currentGameroom!);
        slow.Do(me => me.CmdStartMatchMakingRequest());
        rooms.RunUntil(() => slow.Diary.Contains("selection"), within: 1);

        slow = rooms.Return(slow);
        _ = new QuickEntry(slow.Manager, ["Yano"]);

        rooms.RunUntil(() => rooms.Room.isStart, within: 2);
        Assert.Equal("Yano", rooms.Room.allPlayer[1].selectedHero);
    }

    [Fact]
    public void Nobody_comes_back_as_somebody_else()
    {
        using var match = new RunningMatch();
        var stranger = match.Rooms.Join();
        var victim = match.Red.Player!.ownerUserID!;

        stranger.Do(me => me.CmdRequestDataFromServer(victim, true));
        match.Rooms.Run(0.5);

        Assert.Null(stranger.Peer.Run(() => GameplayManager.clientInstance));
        Assert.Contains(match.Rooms.Server.Warnings, line => line.Contains(victim));
        // With one hero a side, 2 means that both heroes kept their owners.
        Assert.Equal(2, match.Match.allPlayers.Count(hero => hero.Owner != null));
    }

    [Fact]
    public void A_match_that_everybody_left_is_taken_apart()
    {
        using var match = new RunningMatch();

        foreach (var player in match.Rooms.Players) player.Peer.Run(player.Manager.StopClient);
        match.Rooms.RunUntil(() => match.Rooms.Manager.gamerooms.Count == 0, within: 0.5);

        Assert.Empty(match.Rooms.Server.Peer.Scenes.Loaded);
    }
}
