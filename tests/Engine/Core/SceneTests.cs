/*
 * Checks how a peer's scenes load, unload and replace each other, and how objects keep their place
 * when they are hung under one another. Loads are asked for first and looked at only after a frame
 * has run. Each test works on its own TestPeer, whose Dispose fails the test if an error was
 * logged that ExpectError did not clear.
 */
namespace Tidehold.Engine.Tests.Core;

public sealed class SceneTests : IDisposable
{
    readonly TestPeer test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public void Scenes_load_beside_each_other_and_unload_alone()
    {
        test.Peer.Scenes.Define("Pool", scene => scene.Create("crab"));
        var first = test.Peer.Scenes.Load("Pool", replaceOthers: false);
        var second = test.Peer.Scenes.Load("Pool", replaceOthers: false);
        test.Frames(1);
        Assert.Equal([first.Scene!, second.Scene!], test.Peer.Scenes.Loaded);

        test.Peer.Run(() => test.Peer.Scenes.Unload(first.Scene!));
        // No frame runs between the unloading and this check, so the roots must be gone at once.
        Assert.Empty(first.Scene!.Roots);
        Assert.Single(second.Scene!.Roots);
    }

    [Fact]
    public void Replacing_scenes_spares_what_is_kept()
    {
        test.Peer.Scenes.Define("Pool", _ => { });
        test.Peer.Scenes.Load("Pool");
        test.Frames(1);
        var crab = test.Create("crab");
        var pearl = test.Create("pearl");
        test.Peer.Run(pearl.KeepAcrossScenes);

        // The name is the same as the loaded scene's, yet this must still replace it: without
        // replaceOthers the old scene goes, and the crab with it.
        test.Peer.Scenes.Load("Pool");
        test.Frames(1);

        Assert.True(crab.IsRemoved);
        Assert.False(pearl.IsRemoved);
    }

    [Fact]
    public void A_scene_that_cant_be_built_is_done_but_absent()
    {
        test.Peer.Scenes.Define("Wreck", _ => throw new InvalidDataException("leaks"));
        var load = test.Peer.Scenes.Load("Wreck");
        test.Frames(1);

        Assert.True(load.IsDone);
        Assert.Null(load.Scene);
        Assert.Empty(test.Peer.Scenes.Loaded);
        // This also empties the list of errors, without which Dispose would fail the test.
        test.ExpectError("leaks");
    }

    [Fact]
    public void Hanging_something_elsewhere_keeps_its_place_in_the_world()
    {
        var ship = test.Create("ship");
        ship.Position = new Vector3(10, 0, 5);
        ship.Forward = Vector3.UnitX;
        ship.Scale = new Vector3(2);
        var flag = test.Create("flag");
        flag.Position = new Vector3(10, 4, 7);

        flag.Parent = ship;
        Near(new Vector3(10, 4, 7), flag.Position);
        // Facing +X, the ship's own ahead is world X and its right is world -Z. The flag lies (0,
        // 4, 2) from it, which is 2 to the left and 4 up, and the scale of 2 halves that to (-1,
        // 2, 0).
        Near(new Vector3(-1, 2, 0), flag.LocalPosition);

        ship.Position += Vector3.UnitX;
        Near(new Vector3(11, 4, 7), flag.Position);
        Near(Vector3.One, flag.Scale);
        // The flag already hangs under the ship, so this would close a ring.
        Assert.Throws<InvalidOperationException>(() => ship.Parent = flag);

        static void Near(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 1e-4f, $"{expected} / {actual}");
    }

    [Fact]
    public void Looking_along_nothing_changes_nothing()
    {
        var crab = test.Create("crab");
        crab.Forward = new Vector3(3, 0, 3);
        Assert.Equal(45, Turn.YawOf(crab.Rotation), 0.01);
        // A zero vector has no direction, so the yaw of 45 from (3, 0, 3) has to stay.
        crab.Forward = Vector3.Zero;
        Assert.Equal(45, Turn.YawOf(crab.Rotation), 0.01);
    }
}
