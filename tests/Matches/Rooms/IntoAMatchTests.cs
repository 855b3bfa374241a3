/*
 * Follows players from the search through accepting, picking and loading to the start, and through
 * the ways this can break off. Players who join with hero names go through the steps by themselves
 * and take the first hero they can get; those who join without are driven by hand, so a test can
 * leave out one step. RunUntil returns the seconds that passed, which is how the time limits are
 * measured.
 */
namespace Tidehold.Matches.Tests.Rooms;

public sealed class IntoAMatchTests
{
    [Fact]
    public void Two_players_accept_pick_load_and_start()
    {
        using var rooms = TestMatch.Open();
        var blue = rooms.Join("Axolt");
        var red = rooms.Join("Axolt");

        rooms.RunUntil(() => rooms.Room.isStart, within: 2);

        // The whole diary is compared, so a step that is missing, doubled or out of order fails
        // the test. Both get Axolt because they are on different sides.
        Assert.Equal(["entered", "found 2", "ready 1", "ready 2", "selection", "1 looks at Axolt", "granted", "1 takes Axolt", "ready 1", "ready 2", "loading Axolt, Axolt"], blue.Diary);
        Assert.Equal(Fraction.Red, red.Manager.currentFraction);
        Assert.Equal([0, 1], rooms.Room.gameplayManager!.allPlayerBasicInfo.Select(info => (int)info.fraction));
        foreach (var player in rooms.Players)
        {
            Assert.Equal(rooms.Room.gameroomID, player.Manager.currentGameroom);
            Assert.NotNull(player.Peer.Run(() => GameplayManager.clientInstance));
        }
    }

    [Fact]
    public void Who_does_not_accept_loses_his_place_and_the_other_searches_on()
    {
        using var rooms = TestMatch.Open();
        var asleep = rooms.Join();
        var awake = rooms.Join();
        foreach (var player in rooms.Players) player.Do(me => me.CmdStartMatchMakingRequest());
        rooms.RunUntil(() => awake.Diary.Contains("found 2"), within: 1);

        // Only one of the two accepts; the other stays silent until the time for it has run out,
        // after about thirty seconds.
        awake.Do(me => me.CmdSendReadySignal(awake.Manager.currentGameroom!));
        var seconds = rooms.RunUntil(() => asleep.Diary.Contains("DidNotAccept"), within: 31);

        Assert.InRange(seconds, 29, 31);
        // The last entry of the diary: nothing else may have reached him after the reason.
        Assert.Equal("OthersDidNotAccept", awake.Diary[^1]);
        rooms.RunUntil(() => rooms.Manager.gamerooms.Count == 0, within: 1);
    }

    [Fact]
    public void Who_takes_no_hero_is_sent_to_the_menu_and_the_other_to_his_lobby()
    {
        using var rooms = TestMatch.Open();
        var undecided = rooms.Join();
        // Accepts the match for him but picks nothing, so he gets as far as the selection and no
        // further.
        undecided.Manager.road.OnMatchFound.Add(_ => undecided.Manager.localPlayer!.CmdSendReadySignal(undecided.Manager.currentGameroom!));
        undecided.Do(me => me.CmdStartMatchMakingRequest());
        var ready = rooms.Join("Orca");

        rooms.RunUntil(() => undecided.Diary.Contains("selection"), within: 1);
        // Standing by a hero that was never granted counts for nothing.
        undecided.Do(me => me.CmdSendReadySignal(undecided.Manager.currentGameroom!));
        var seconds = rooms.RunUntil(() => undecided.Diary.Contains("NoHeroSelected"), within: 65);

        Assert.InRange(seconds, 60, 65);
        Assert.Equal("MatchCancelled", ready.Diary[^1]);
    }

    [Fact]
    public void Each_hero_is_played_once_a_side()
    {
        using var rooms = TestMatch.Open(teamSize: 3);
        // All six have the same wishes. On each side the first gets Zezi, the second finds her
        // taken, is refused Nobody, who is no hero, and takes Yano, and the third is left with
        // Axolt.
        for (var i = 0; i < 6; i++) rooms.Join("Zezi", "Nobody", "Yano", "Axolt");

        rooms.RunUntil(() => rooms.Room.stage == GameroomStage.Loading, within: 3);

        var heroes = rooms.Room.allPlayer.Select(player => player.selectedHero).ToArray();
        // Sorted, since which player of a side gets his wish first doesn't matter here. The first
        // three places are one side, the last three the other.
        Assert.Equal(["Axolt", "Yano", "Zezi"], heroes[..3].Order());
        Assert.Equal(["Axolt", "Yano", "Zezi"], heroes[3..].Order());
        Assert.Contains(rooms.Warnings, warning => warning.Contains("Nobody"));
    }

    [Fact]
    public void A_granted_hero_stays()
    {
        using var rooms = TestMatch.Open();
        var player = rooms.Join("Tazia");
        // He joins without a hero, so the selection is still open when the first player tries to
        // change his.
        rooms.Join();
        rooms.Players[1].Do(me => me.CmdStartMatchMakingRequest());
        rooms.Players[1].Manager.road.OnMatchFound.Add(_ => rooms.Players[1].Manager.localPlayer!.CmdSendReadySignal(rooms.Players[1].Manager.currentGameroom!));
        rooms.RunUntil(() => player.Diary.Contains("granted"), within: 2);

        player.Do(me => me.CmdSetSelectedHero("Orca"));
        rooms.Run(0.2);

        Assert.Equal("Tazia", rooms.Server.Peer.Run(rooms.Room.allPlayer[0].Describe).currentHero);
    }

    [Fact]
    public void A_match_waits_ten_seconds_for_a_scene_that_does_not_load()
    {
        using var rooms = TestMatch.Open();
        rooms.Join("Axolt");
        var slow = rooms.Join("Yano");
        // Replaces the match scene on this client alone. It throws while loading, so he never
        // reports that he is ready, and the other has to wait out the limit.
        slow.Peer.Scenes.Define(SceneNames.Match, _ => throw new InvalidOperationException("broken disc"));

        var seconds = rooms.RunUntil(() => rooms.Room.isStart, within: 12);

        Assert.InRange(seconds, 10, 12);
        slow.ExpectError("broken disc");
    }
}
