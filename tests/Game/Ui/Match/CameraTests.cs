/*
 * Checks where the match camera stands and looks: behind its hero, while scrolling, while a far
 * skill is aimed, and after a match has ended. The constructor creates the camera from its
 * template, gives it a hero at (50, 40) as target and plays one frame, so that tests start from a
 * settled place.
 */
using Tidehold.Engine.Views;
using Tidehold.Game.Tests.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Tests.Ui.Match;

public sealed class CameraTests : IDisposable
{
    readonly Arena arena = new(isClient: true);
    readonly CameraController camera;
    readonly LivingEntity hero;

    public CameraTests()
    {
        camera = arena.Run(() => arena.Peer.Scenes.Active.Create(CameraController.Template)).Get<CameraController>()!;
        hero = arena.Unit(Fraction.Blue, 50, 40);
        camera.target = hero.Object;
        Frames(1);
    }

    Vector3 Place => camera.Object.Position;

    [Fact]
    public void Each_side_looks_at_its_hero_from_behind_its_own_end()
    {
        // The camera stands 17.5 behind the hero: 40 - 17.5 = 22.5. For Red, at distance 0, it is
        // 12.5 on the other side: 40 + 12.5 = 52.5.
        Assert.Equal(new Vector3(50, 22, 22.5f), Place);
        Assert.True(camera.Object.Forward is { Z: > 0.5f, Y: < -0.5f });
        camera.fraction = Fraction.Red;
        camera.SetCameraDistance(0);
        Frames(1);
        Assert.Equal(new Vector3(50, 17, 52.5f), Place);
        Assert.True(camera.Object.Forward.Z < -0.5f);
    }

    [Fact]
    public void Scrolling_starts_where_the_camera_is_and_ends_at_the_edge_of_the_map()
    {
        camera.isOverridingByScrolling = true;
        Frames(1);
        Assert.Equal(new Vector3(50, 22, 22.5f), Place);
        camera.overridePoint = new Vector3(500, 22, -500);
        Frames(1);
        // overridePoint itself must be pulled back to the edge, or scrolling back would first have
        // to undo the distance beyond it.
        Assert.Equal((new Vector3(172, 22, -20), camera.overridePoint), (Place, Place));
    }

    [Fact]
    public void A_far_skill_shows_more_ground_while_it_is_aimed()
    {
        camera.isOverridingBySkill = camera.isZoomOut = true;
        arena.Run(() => hero.Run(camera.CameraZoomOut(1.5f, 1.5f)));
        arena.Play(4);
        // The height grows from 22 towards 22 x 1.5 = 33.
        Assert.InRange(Place.Y, 31, 33.1f);
        (camera.isZoomOut, camera.isZoomIn) = (false, true);
        arena.Run(() => hero.Run(camera.ExitCameraZoomOut()));
        arena.Play(4);
        Assert.False(camera.isOverridingBySkill);
        Assert.Equal(new Vector3(50, 22, 22.5f), Place);
    }

    [Fact]
    public void Nothing_of_the_last_match_stays_on_the_camera()
    {
        var nexus = arena.Create("Nexus", made => made.Position = new Vector3(10, 0, 10));
        // Shake, knock-up offset and skill override are left on deliberately, so that the exact
        // place at the end proves they were cleared.
        arena.Run(() => hero.Run(camera.OnScreenShake(60, 2)));
        (camera.knockUpOffset, camera.isOverridingBySkill) = (3, true);
        arena.Run(() => camera.SetEndGameToNexus(nexus));
        arena.Play(1.5);
        Assert.InRange(Place.X, 5, 15);

        arena.Run(camera.OnStartLerpingCam);
        arena.Play(8);
        Assert.Equal(new Vector3(50, 22, 22.5f), Place);
        Assert.Equal(80, arena.Peer.Run(() => arena.Peer.Find<CameraView>()!.FarClip));
    }

    public void Dispose() => arena.Dispose();

    void Frames(int count) => arena.Play(count * 0.05);
}
