/*
 * Checks the windows over a match: scoreboard, hero panel, settings, surrender vote, chat, skill
 * texts, latency bars and the rank screen. The constructor readies a hero who can cast the first
 * skill, because several tests use a cast to tell whether keys reach the fight. Tests then send
 * keys or clicks and compare OpenPanels, HasVoted, stored preferences or what can be seen. Order
 * matters throughout, as the same key means different things depending on what is open.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;
using Tidehold.Game.Ui.Settings;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class PanelTests : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match;

    public PanelTests(GameScreens game)
    {
        match = new ShownMatch(game);
        // Without mana and a learnt skill that is off cooldown, Q could not cast, and the tests
        // that expect no cast would prove nothing.
        match.Hero.normalStats[StatsType.mana] = match.Hero.normalStats[StatsType.maxMana] = 500;
        match.Run(() => match.Hud.OnSetSkillCooldown(BaseSkill.SkillType.Skill1, skillLevel: 1, skillCooldownTick: 0));
        match.Ticks(2);
    }

    OptionSettingManager Options => match.Peer.Run(() => OptionSettingManager.instance);

    /// <summary>
    /// The names come in the order of Screens.Open, so the last one is the panel on top.
    /// </summary>
    string[] OpenPanels => [.. match.Screens.Open.Where(screen => screen is { IsActive: true, Layer: ScreenLayer.Window }).Select(screen => screen.Name)];

    bool HasVoted => match.Peer.Run(() => SurrenderManager.instance!.isVoted);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Esc_cancels_an_aim_else_closes_the_top_panel_else_opens_the_settings()
    {
        var casts = 0;
        match.Run(() => BtnControllerInGame.skill1BtnAction.Add(() => casts++));
        match.Strike(Key.Tab);
        match.Strike(Key.I);
        // Holding Q aims and letting go would cast. Escape in between uses itself up on the aim,
        // so both panels stay open.
        match.Hold(Key.Q);
        match.Strike(Key.Escape);
        match.LetGo(Key.Q);
        Assert.Equal(0, casts);
        Assert.Equal(["match/scoreboard", "match/hero"], OpenPanels);

        // What is left after each further press: the hero panel closes first, then the scoreboard.
        // With nothing left to close the settings open, and the last press closes them.
        foreach (var left in (string[][])[["match/scoreboard"], [], ["match/settings"], []])
        {
            match.Strike(Key.Escape);
            Assert.Equal(left, OpenPanels);
        }
    }

    [Fact]
    public void The_scoreboard_shows_while_its_key_is_held_and_stays_after_a_tap()
    {
        match.Hold(Key.Tab);
        Assert.Equal(["match/scoreboard"], OpenPanels);
        // Ten ticks make this a hold and not a tap, which is why letting go closes the board
        // below.
        match.Ticks(10);
        // The window repeats a held key.
        match.Hold(Key.Tab);
        match.LetGo(Key.Tab);
        Assert.Empty(OpenPanels);

        match.Strike(Key.Tab);
        match.Ticks(10);
        Assert.Equal(["match/scoreboard"], OpenPanels);
        // A second tap closes what the first one left open.
        match.Strike(Key.Tab);
        Assert.Empty(OpenPanels);

        // Who still holds it when the match ends keeps the statistics.
        match.Hold(Key.Tab);
        match.Ticks(10);
        // The final statistics use the same panel, so letting go of Tab must no longer close it.
        match.Run(() => BattleStatsAndHeroStatsManager.instance!.OpenFinal(isWin: true, "", "", gameTick: 0));
        match.LetGo(Key.Tab);
        Assert.Equal(["match/scoreboard"], OpenPanels);
    }

    [Fact]
    public void The_fight_goes_on_under_scoreboard_hero_panel_and_vote_but_not_under_the_settings()
    {
        var done = new List<string>();
        match.Run(() =>
        {
            BtnControllerInGame.skill1BtnAction.Add(() => done.Add("skill"));
            BtnControllerInGame.attackHeroBtnActionUp.Add(() => done.Add("attack"));
            BtnControllerInGame.rallyCommandAction.Add(() => done.Add("rally"));
            SurrenderManager.instance!.OnOpenVote();
        });
        foreach (var key in (Key[])[Key.I, Key.Tab, Key.Q, Key.Space, Key.M, Key.D2]) match.Strike(key);
        Assert.Equal(["skill", "attack", "rally"], done);

        match.Run(match.Hud.OnClickSettingOverlay);
        match.Strike(Key.Q);
        // The count stays at three because the settings keep Q from the fight.
        Assert.Equal(3, done.Count);
    }

    [Fact]
    public void What_is_typed_while_a_vote_comes_up_is_no_vote()
    {
        match.Run(() => SurrenderManager.instance!.OnOpenVote());
        // The keys come straight after the vote opens, as if the player were in the middle of a
        // word. N and Y are the voting keys, so without a grace period one of them would count.
        foreach (var key in (Key[])[Key.N, Key.O, Key.Y]) match.StrikeAtOnce(key);
        Assert.False(HasVoted);

        match.Strike(Key.N);
        Assert.True(HasVoted);
    }

    [Fact]
    public void Who_writes_to_his_team_votes_after_his_line()
    {
        match.Strike(Key.Enter);
        match.Run(() => SurrenderManager.instance!.OnOpenVote());
        // Time passes between these letters, so it is the open chat line that holds the vote back
        // here, not the moment of its opening.
        foreach (var key in (Key[])[Key.Y, Key.N, Key.Y, Key.N])
        {
            match.StrikeAtOnce(key);
            match.Ticks(4);
        }
        Assert.False(HasVoted);

        // Enter sends the line, and N counts right after it with no further wait.
        foreach (var key in (Key[])[Key.Enter, Key.N]) match.StrikeAtOnce(key);
        Assert.True(HasVoted);
    }

    [Fact]
    public void Opening_the_settings_changes_no_value_and_closing_stores_what_was_changed()
    {
        // An unusual value that no default is likely to match. If opening the panel wrote its
        // sliders back, 53 would be lost.
        Options.bgmSound = 53;
        match.Strike(Key.Escape);
        match.ClickOn("Nearest enemy");
        match.ClickOn("Off");
        // The speed slider belongs to the camera stick and cannot be moved once the stick is off.
        Assert.False(match.Widget<Widget>("rotateCameraSpeedScrollbar").Find<Slider>("slider")!.IsInteractable);
        match.ClickOn("Sound");
        Assert.True(match.Reads("53%"));
        Assert.False(match.IsSeen("surrenderImage"));
        // Nothing has been stored yet: the choice is already made on the panel, but it is written
        // on closing.
        Assert.Equal(0, match.Peer.Preferences.GetInt("targetingPriority"));

        match.Strike(Key.Escape);
        // The targeting choice is stored as 2 and the switched-off stick as 0, while the sound
        // keeps its 53.
        Assert.Equal([2, 0, 53], ((string[])["targetingPriority", "rotateCameraMode", "bgmSound"]).Select(key => match.Peer.Preferences.GetInt(key)));
        Assert.False(match.IsSeen("joyStick"));
    }

    [Fact]
    public void The_display_options_act_without_the_panel_ever_opening()
    {
        (Options.isTargetInfo, Options.inGameShopBtnLocationMode) = (false, InGameShopBtnLocationModeBtn.RightSide);
        match.Run(() => match.Hud.SetTargetedUI("Orca", new BasicStats(), new BasicStats(), new BasicStats()));
        match.Ticks();
        Assert.False(match.IsSeen("targetedZone"));
        Assert.Equal(1280 - 16, match.Widget<Widget>("itemSuggestion").Bounds.Right);
    }

    /// <summary>
    /// One second is played in 30 or in 120 frames, and the camera must travel equally far. A step
    /// of fixed size per frame would go four times as far in the second case.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(120)]
    public void The_stick_looks_as_far_in_a_second_at_any_frame_rate_and_lets_go_when_switched_off(int frameRate)
    {
        var camera = match.Peer.Run(() => match.Peer.Scenes.Active.Create(CameraController.Template)).Get<CameraController>()!;
        camera.target = match.Hero.Object;
        match.Press(match.Widget<Widget>("joyStick"));
        var from = camera.Object.Position.X;
        match.Input.PointerMove(0, Hands.Middle(match.Widget<Widget>("joyStick")) + new Vector2(100, 0));
        for (var i = 0; i < frameRate; i++) match.Peer.Frame(1.0 / frameRate);
        // Half speed is 0.75 units a frame at 30 frames a second.
        Assert.Equal(22.5, camera.Object.Position.X - from, tolerance: 0.1);

        // The pointer is still down on the stick. Switching the stick off must end the drag, so
        // the camera goes back to its target.
        Options.rotateCameraMode = RotateCameraModeBtn.Close;
        match.Run(Options.ApplySettingInGame);
        match.Ticks();
        Assert.Equal(from, camera.Object.Position.X);
    }

    [Fact]
    public void A_resting_pointer_shows_a_skills_text()
    {
        match.MoveTo(Hands.Middle(match.Widget<Widget>("skill2")));
        // The text needs the pointer to rest for a while, but it goes as soon as the pointer
        // leaves.
        match.Ticks(10);
        Assert.True(match.IsSeen("skill2SkillDes"));
        match.MoveTo(new Vector2(640, 360));
        Assert.False(match.IsSeen("skill2SkillDes"));
    }

    /// <summary>
    /// The first limit lies between 70 and 71, with 70 still earning three bars. Even 1210 keeps
    /// one lit, and no bar is lit when there is no measurement.
    /// </summary>
    [Theory]
    [InlineData(70.0, 3, "70ms")]
    [InlineData(71.0, 2, "71ms")]
    [InlineData(120.0, 2, "120ms")]
    [InlineData(1210.0, 1, "1,210ms")]
    [InlineData(null, 0, "")]
    public void Latency_lights_its_bars(double? latency, int lit, string text)
    {
        var bars = match.Widget<Widget>("signalBars").Parent!.Children.OfType<Image>().Where(bar => bar.Name == "signalBars").ToList();
        // Taken before a latency is shown, when the bars are still unlit; a bar counts as lit when
        // its colour differs from this one.
        var grey = bars[0].Color;
        match.Run(() => match.Hud.Object.Get<SignalAndBatteryManager>()!.ShowLatency(latency));
        Assert.Equal((lit, text), (bars.Count(bar => bar.Color != grey), match.Text("pingText")));
    }

    /// <summary>
    /// The number is the one from before the match: 12 and a win lead up to Silver I, while 13 and
    /// a loss lead down to Bronze III. Zero means no rank so far, so even a loss gives Bronze I,
    /// and a loss at 1 falls no lower.
    /// </summary>
    [Theory]
    [InlineData(0, true, "Your first rank", "Bronze I")]
    [InlineData(0, false, "Your first rank", "Bronze I")]
    [InlineData(1, true, "Still", "Bronze I")]
    [InlineData(1, false, "Still", "Bronze I")]
    [InlineData(12, true, "You rise to", "Silver I")]
    [InlineData(13, false, "You fall to", "Bronze III")]
    public void The_rank_screen_tells_where_the_match_has_led(int mmr, bool isWin, string verdict, string rank)
    {
        match.Run(() => match.Hud.Object.Get<RankChangeScreen>()!.Show(mmr, isWin));
        Assert.Equal((verdict, rank), (match.Text("verdict"), match.Text("afterRankName")));
    }
}
