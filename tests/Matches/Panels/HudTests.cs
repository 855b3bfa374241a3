/*
 * Checks the first player's HUD and camera against the state of the match. A new match of Axolt,
 * whom this player has, against Yano is started for each test and run for six seconds. The tests
 * then change the match through Do or Kill, or act through Hands, and run it on so that the client
 * can catch up before they read it.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Matches.Tests.Panels;

public sealed class HudTests : IDisposable
{
    readonly TestMatch match = TestMatch.Start(2, "Axolt", "Yano");

    public HudTests() => match.Run(6);

    public void Dispose() => match.Dispose();

    TestPlayer Blue => match.Players[0];

    [Theory]
    [InlineData(140)]
    [InlineData(-100)]
    public void A_clock_that_has_drifted_returns_to_the_servers(int ticks)
    {
        var hud = Blue.Peer.Find<BtnControllerInGame>()!;
        // At 20 ticks a second the clock is 7 seconds ahead or 5 behind. The run of 5.5 seconds
        // must bring the correction.
        hud.matchTimerTick += ticks;
        match.Run(5.5);
        Assert.Equal(match.Match.gameTick, hud.matchTimerTick, tolerance: 3.0);
    }

    [Fact]
    public void The_scoreboard_shows_the_score_beside_the_clock_also_after_a_kill_by_a_tower()
    {
        var hands = match.HandsOf(Blue);
        // The killer is a tower, so the team scores although no hero of it has a kill. That is why
        // the score reads 1 to 0 and the kills 0 to 0.
        match.Kill(match.Units.OfType<Tower>().First(tower => tower.fraction == Fraction.Blue), match.Red);
        hands.Strike(Key.Tab);
        match.Run(0.5);

        Assert.Equal("1", hands.Text("teamKill_1"));
        Assert.Equal(["1", "0"], hands.Lines("score"));
        Assert.Equal(["0", "Kills", "0"], hands.Lines("kills"));
    }

    [Fact]
    public void The_hero_panel_knows_the_passives_level_after_a_return()
    {
        while (match.Blue.entityLevel < 4)
        {
            // Experience is given in small steps, with a run after each, so the loop sees the new
            // level before it adds more.
            match.Do(() => match.Blue.currentExp += 100);
            match.Run(0.2);
        }
        var again = match.Return(Blue);
        match.RunUntil(() => again.Diary.Contains("back"), within: 5);
        match.Run(1);
        // The hands must be those of the returned player, whose panel was built from what the
        // server sent on return.
        var hands = match.HandsOf(again);
        hands.Strike(Key.I);
        Assert.EndsWith("Lv.2", hands.Widget<Widget>("skillRows").Find<Text>("skillName")!.Value);
    }

    [Fact]
    public void The_camera_rises_with_the_own_hero_alone()
    {
        var camera = Blue.Peer.Find<CameraController>()!;
        // Red comes first and must leave the camera at 0. The same throw lifts it by about 3 for
        // Blue, and it is back at exactly 0 once the throw is over.
        foreach (var (hero, lift) in new[] { (match.Red, 0f), (match.Blue, 3f) })
        {
            match.Do(() => hero.AddUniqueBuff(new KnockUpDebuff(hero, knockUpDuration: 20, stunDuration: 20)));
            match.Run(0.55);
            Assert.Equal(lift, camera.knockUpOffset, tolerance: 0.3f);
            match.Run(1);
            Assert.Equal(0, camera.knockUpOffset);
        }
    }

    [Fact]
    public void Who_dies_with_keys_and_stick_held_comes_back_with_free_hands()
    {
        var hands = match.HandsOf(Blue);
        var hud = Blue.Peer.Find<BtnControllerInGame>()!;
        hands.Press(hands.Widget<Widget>("outer"));
        hands.Hold(Key.F);
        match.Kill(match.Red, match.Blue);
        match.Run(1);
        // Key and stick are let go while the hero is dead, so the release must count even then, or
        // both would still be held when he returns.
        hands.LetGo(Key.F);
        hands.LetGo();
        match.RunUntil(() => !match.Blue.IsDead, TestMatch.LongestDeath);
        match.Run(1);

        Assert.False(hud.onSelectedSpellSeleted);
        Assert.Equal(Vector2.Zero, Blue.Peer.Run(() => InputJoystickTidehold.GetAxis("Movement")));
        hands.Strike(Key.Escape);
        Assert.True(hands.IsOpen("match/settings"));
    }

    [Fact]
    public void Every_unit_that_can_be_attacked_has_a_face_in_the_target_panel()
    {
        var hands = match.HandsOf(Blue);
        // Gives the units that come later time to appear. One of each name is then tried.
        match.Run(125);
        var face = hands.Widget<Image>("targetProfile");
        foreach (var unit in match.Units.Where(unit => unit.fraction != Fraction.Blue).DistinctBy(unit => unit.Object.Name))
        {
            // Cleared each time, or the picture of the unit before would pass for this one's.
            face.Picture = null;
            Blue.Do(() => Blue.Controller!.attackIndicatorDisplayer!.SendTargetInfo(unit));
            Assert.True(face.Picture != null, unit.entityName);
        }
    }
}
