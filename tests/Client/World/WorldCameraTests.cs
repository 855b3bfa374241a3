/*
 * Checks WorldCamera's way from the world to the screen and back, looking north and down at a
 * target on a screen of 1280 by 720.
 */
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Tests.World;

public sealed class WorldCameraTests
{
    static readonly Vector2 size = new(1280, 720);

    static WorldCamera LookAt(Vector3 target)
    {
        var camera = new WorldCamera();
        camera.Look(target + new Vector3(0, 22, -17.5f), target, size.X / size.Y);
        return camera;
    }

    [Fact]
    public void East_is_right_and_north_is_up_on_the_screen()
    {
        var camera = LookAt(new Vector3(40, 0, 60));
        var middle = camera.ToScreen(new Vector3(40, 0, 60), size);
        var east = camera.ToScreen(new Vector3(45, 0, 60), size);
        var north = camera.ToScreen(new Vector3(40, 0, 65), size);

        // The target itself falls on the exact middle, 640 by 360.
        Assert.Equal(size / 2, middle);
        Assert.True(east.X > middle.X + 100 && MathF.Abs(east.Y - middle.Y) < 1);
        // Screen Y grows downwards, so north has the smaller value.
        Assert.True(north.Y < middle.Y - 50 && MathF.Abs(north.X - middle.X) < 1);
    }

    [Theory]
    [InlineData(40, 60)]
    [InlineData(29, 66)]
    [InlineData(52, 54)]
    public void A_click_lands_on_the_ground_that_it_shows(float x, float z)
    {
        var camera = LookAt(new Vector3(40, 0, 60));
        // ToGround has to undo ToScreen for points at height 0, also away from the middle.
        var clicked = camera.ToGround(camera.ToScreen(new Vector3(x, 0, z), size), size);
        Assert.True(Vector3.Distance(new Vector3(x, 0, z), clicked) < 0.01f);
    }
}
