/*
 * Drives the match HUD the way a player does, with keys, pointers and ticks, and reads the texts
 * and widgets that result. State is set on match.Hud or through match.Run, then ticks let the
 * screen catch up before it is checked. It covers the clock, gold, team signals, the time spent
 * dead, the movement stick and watching without playing. A test gets a fresh ShownMatch over the
 * class's shared GameScreens.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class MatchScreenTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    /// <summary>
    /// One tick passes before the clock is read, and 20 ticks make a second: 1198 becomes 1199, or
    /// 59.95 seconds, and is cut to 00:59, while 1199 becomes 1200, exactly 01:00. Minutes run on
    /// past the hour, so 72,000 ticks read 60:00.
    /// </summary>
    [Theory]
    [InlineData(0, "00:00")]
    [InlineData(1198, "00:59")]
    [InlineData(1199, "01:00")]
    [InlineData(11_999, "10:00")]
    [InlineData(71_999, "60:00")]
    public void The_clock_follows_the_match(int tick, string text)
    {
        match.Hud.matchTimerTick = tick;
        match.Ticks();
        Assert.Equal(text, match.Text("matchTimer"));
    }

    [Fact]
    public void Gold_grows_every_second_once_the_server_pays()
    {
        match.Run(() => match.Hud.OnStartCountTiming(isReconnect: false));
        match.Hud.gold = 100;
        match.Hud.matchTimerTick = 0;
        match.Ticks(41);
        // Two seconds of match time bring nothing as long as isRunningGoldUpPerSec is off.
        Assert.Equal("100", match.Text("playerMoney"));
        match.Hud.isRunningGoldUpPerSec = true;
        match.Ticks(40);
        // Forty ticks hold two full seconds wherever they begin, and each pays 3 gold: 100 + 2 × 3
        // = 106.
        Assert.Equal("106", match.Text("playerMoney"));
    }

    [Fact]
    public void A_signal_shows_who_gave_it_and_locks_the_buttons_for_two_seconds()
    {
        var calls = 0;
        match.Run(() =>
        {
            BtnControllerInGame.rallyCommandAction.Add(() => calls++);
            // The alert comes from the team, not from this player's keys, yet it locks the signal
            // keys just the same.
            match.Hud.PopUpAlert("Bullock", 1);
        });
        match.Ticks();
        Assert.Equal(["RALLY"], match.Lines("alertPosition"));
        match.Strike(Key.M);
        match.Strike(Key.D2);
        // M followed by 2 is the rally signal, which must do nothing during the lock.
        Assert.Equal(0, calls);
        match.Ticks(36);
        match.Strike(Key.M);
        match.Strike(Key.D2);
        Assert.Equal(1, calls);
        match.Ticks(20);
        // The card outlives the lock: it may still stand when the keys work again, but it has to
        // be gone by now.
        Assert.Empty(match.Lines("alertPosition"));
    }

    [Fact]
    public void Signals_leave_the_keys_of_the_fight_free_and_at_most_three_show()
    {
        var casts = 0;
        // Mana, a skill level and a cooldown of zero are all set up here so that a missing cast
        // can be blamed on the cards.
        match.Hero.normalStats[StatsType.mana] = match.Hero.normalStats[StatsType.maxMana] = 500;
        match.Run(() =>
        {
            foreach (var action in (Callbacks[])[BtnControllerInGame.skill1BtnAction, BtnControllerInGame.skill2BtnAction, BtnControllerInGame.skillUltimateBtnAction]) action.Add(() => casts++);
            foreach (var skill in (BaseSkill.SkillType[])[BaseSkill.SkillType.Skill1, BaseSkill.SkillType.Skill2, BaseSkill.SkillType.SkillUltimate]) match.Hud.OnSetSkillCooldown(skill, 1, 0);
            // Nine alerts go round the three kinds three times, yet three lines are left.
            for (var i = 0; i < 9; i++) match.Hud.PopUpAlert("Bullock", i % 3);
        });
        match.Ticks(2);
        Assert.Equal(["ATTACK", "RALLY", "RETREAT"], match.Lines("alertPosition"));
        // Wherever a card lies, presses go through it.
        match.Widget<Widget>("alertPosition").AnchoredPosition = new Vector2(-30, -450);
        foreach (var key in (Key[])[Key.Q, Key.E, Key.R]) match.Strike(key);
        Assert.Equal(3, casts);
    }

    [Fact]
    public void A_vote_covers_no_signal()
    {
        match.Run(() =>
        {
            SurrenderManager.instance!.OnOpenVote();
            match.Hud.PopUpAlert("Bullock", 0);
        });
        // The vote panel and the cards get time to reach their places before they are measured.
        match.Ticks(20);
        var (cards, vote) = (match.Widget<Widget>("alertPosition"), match.Widget<Widget>("votePanel"));
        var stick = match.Screens.Open.Single(screen => screen.Name == "match/look").Find("joyStick")!;
        // Y grows downwards on the screen, so this is the lower right corner of the cards. It must
        // lie above the top of the vote panel and left of the camera stick.
        var corner = Vector2.Transform(cards.Size, cards.ToScreen);
        Assert.True(corner.Y < Vector2.Transform(Vector2.Zero, vote.ToScreen).Y);
        Assert.True(corner.X < Vector2.Transform(Vector2.Zero, stick.ToScreen).X);
    }

    [Fact]
    public void A_point_for_a_skill_can_be_spent_by_the_dead()
    {
        var learnt = 0;
        match.Run(() =>
        {
            BtnControllerInGame.levelUpSkill2Action.Add(() => learnt++);
            // The hero is dead for the whole test, since 201 ticks are about ten seconds.
            match.Hud.SetRespawnCountdown(201);
            match.Hud.OfferSkillLevels(canUpSkill1: false, canUpSkill2: true, canUpSkillUltimate: false);
        });
        match.Ticks(2);
        Assert.False(match.IsSeen("attackHero"));
        // Shift turns the skill key into its level-up key, so E raises skill 2 instead of casting
        // it.
        match.Hold(Key.LeftShift);
        match.Strike(Key.E);
        match.LetGo(Key.LeftShift);
        match.Ticks();
        Assert.Equal(1, learnt);
        // Once the point is spent the button hides again, because the hero is still dead.
        Assert.False(match.IsSeen("skill2"));
    }

    [Fact]
    public void The_dead_see_how_long_they_have_to_wait()
    {
        match.Run(() => match.Hud.SetRespawnCountdown(201));
        match.Ticks();
        Assert.True(match.IsSeen("respawnZone"));
        // One tick has gone, which leaves 200, or 10 seconds.
        Assert.Equal("10", match.Text("respawnCountdownText"));
        Assert.False(match.IsSeen("skill1"));

        // Meanwhile they can drag the map about.
        var camera = match.Peer.Run(() => match.Peer.Scenes.Active.Create(CameraController.Template).Get<CameraController>()!);
        match.Input.PointerDown(0, new Vector2(640, 300));
        match.Ticks();
        match.MoveTo(new Vector2(680, 280));
        // The pointer went 40 right and 20 up. At 0.075 world units a point, that moves the view
        // by -3 in x and +1.5 in z.
        Assert.Equal(new Vector3(-3, 0, 1.5f), camera.overridePoint - camera.Object.Position);
        match.LetGo();

        match.Ticks(198);
        Assert.False(match.Widget<Widget>("respawnZone").IsShown);
        Assert.True(match.IsSeen("skill1"));
    }

    [Fact]
    public void The_stick_comes_to_the_thumb_and_points_where_it_is_dragged()
    {
        var outer = match.Widget<Widget>("outer");
        // The touch lands away from the stick's middle. The later pull is straight to the right,
        // so the full 1 on X shows that direction is measured from where the thumb came down.
        match.Input.PointerDown(0, new Vector2(20, 20));
        match.Ticks();
        match.MoveTo(new Vector2(300, 20));
        Assert.Equal(1, InputJoystick().X, 0.01);
        // A second thumb changes nothing.
        match.Press(outer, pointer: 1);
        Assert.Equal(1, InputJoystick().X, 0.01);
        match.LetGo();
        Assert.Equal(Vector2.Zero, InputJoystick());
        Assert.False(match.IsSeen("joy"));

        match.Hold(Key.W);
        Assert.Equal(1, match.Input.Axis("Vertical"));
    }

    [Fact]
    public void Who_only_watches_gets_no_buttons()
    {
        Assert.True(match.IsSeen("skill1"));
        match.Run(() => TideholdNetworkManager.instance.isSpectating = true);
        // Asking for the controls to be shown must not bring them back to a spectator, so
        // isSpectating is set before this call.
        match.Run(() => HidePlayerControllerInput.instance!.OnShowObject(isActive: true));
        Assert.False(match.IsSeen("skill1"));
        Assert.False(match.IsSeen("innner"));
    }

    Vector2 InputJoystick() => match.Peer.Run(() => InputJoystickTidehold.GetAxis("Movement"));
}
