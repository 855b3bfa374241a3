/*
 * Checks that pressing the minimap moves the camera to the place pressed, and that its two buttons
 * change its size. The press runs through the real widgets, and the camera is judged by its
 * overridePoint. The wanted place is worked out separately with MinimapSquare.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class MinimapLookTests(GameScreens game) : IClassFixture<GameScreens>, IDisposable
{
    readonly ShownMatch match = new(game);

    public void Dispose() => match.Dispose();

    [Fact]
    public void Holding_the_minimap_looks_there_until_it_is_let_go()
    {
        var camera = match.Peer.Run(() => match.Peer.Scenes.Active.Create(CameraController.Template).Get<CameraController>()!);
        // The side decides which way round the map lies, so it is set before the press and is the
        // same one that ToWorld gets below.
        match.Run(() => match.Hud.SetMinimapWithFraction(Fraction.Blue));
        match.Press(match.Widget<Widget>("rect"));
        match.Ticks(20);
        Assert.True(match.IsSeen("viewer"));
        var middle = new MinimapSquare(game.Map.Minimap).ToWorld(new Vector2(62.5f), Fraction.Blue);
        Assert.Equal(middle.X, camera.overridePoint.X, 0.1);
        // The camera stands 17.5 units back in Z from the point it looks at, while X is taken over
        // as it is.
        Assert.Equal(middle.Z - 17.5f, camera.overridePoint.Z, 0.1);
        match.LetGo();
        match.Ticks(2);
        Assert.False(camera.isOverridingByMiniMap);
        Assert.False(match.IsSeen("viewer"));
    }

    [Fact]
    public void The_minimap_grows_and_shrinks()
    {
        match.Press(match.Widget<Widget>("zoomInMiniMapBtn"));
        match.LetGo();
        // The button doubles the scale, and its counterpart brings it back to exactly 1.
        Assert.Equal(new Vector2(2), match.Widget<Widget>("miniMapForZoom").Scale);
        match.Press(match.Widget<Widget>("zoomOutMiniMapBtn"));
        match.LetGo();
        Assert.Equal(new Vector2(1), match.Widget<Widget>("miniMapForZoom").Scale);
    }
}
