using Tidehold.Engine.Widgets;
using Tidehold.Game.Net;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class MatchScreenTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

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
        Assert.Equal("100", match.Text("playerMoney"));
        match.Hud.isRunningGoldUpPerSec = true;
        match.Ticks(40);
        Assert.Equal("106", match.Text("playerMoney"));
    }

    [Fact]
    public void A_signal_shows_who_gave_it_and_locks_the_buttons_for_two_seconds()
    {
        var calls = 0;
        match.Run(() =>
        {
            BtnControllerInGame.rallyCommandAction.Add(() => calls++);
            match.Hud.PopUpAlert("Bullock", 1);
        });
        match.Ticks();
        Assert.Equal(["RALLY"], match.Lines("alertPosition"));
        match.Strike(Key.M);
        match.Strike(Key.D2);
        Assert.Equal(0, calls);
        match.Ticks(36);
        match.Strike(Key.M);
        match.Strike(Key.D2);
        Assert.Equal(1, calls);
        match.Ticks(20);
        Assert.Empty(match.Lines("alertPosition"));
    }

    [Fact]
    public void The_dead_see_how_long_they_have_to_wait()
    {
        match.Run(() => match.Hud.SetRespawnCountdown(201));
        match.Ticks();
        Assert.True(match.IsSeen("respawnZone"));
        Assert.Equal("10", match.Text("respawnCountdownText"));
        Assert.False(match.IsSeen("skill1"));

        // Meanwhile they can drag the map about.
        var camera = match.Peer.Run(() => match.Peer.Scenes.Active.Create(CameraController.Template).Get<CameraController>()!);
        match.Input.PointerDown(0, new Vector2(640, 300));
        match.Ticks();
        match.MoveTo(new Vector2(680, 280));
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
        match.Run(() => HidePlayerControllerInput.instance!.OnShowObject(isActive: true));
        Assert.False(match.IsSeen("skill1"));
        Assert.False(match.IsSeen("innner"));
    }

    Vector2 InputJoystick() => match.Peer.Run(() => InputJoystickTidehold.GetAxis("Movement"));
}
