/*
 * Checks that colliders follow their scene objects in the ground space, and that triggers tell who
 * enters and leaves. Put makes an object with a collider on layer 3, and At names what a tiny
 * circle on that same layer finds. Moves, turns and switches are looked up without a frame
 * between, while triggers get frames to notice a change.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

public sealed class ColliderTests : IDisposable
{
    readonly TestPeer test = new();
    readonly Footprint[] found = new Footprint[10];

    public void Dispose() => test.Dispose();

    GroundSpace Space => test.Peer.Scenes.Active.Space;

    SceneObject Put(string name, float x, float z, Shape shape, ColliderKind kind = ColliderKind.Solid, SceneObject? parent = null) =>
        test.Create(name, made =>
        {
            // Local, so that a child is placed relative to the parent it is made under.
            made.LocalPosition = new Vector3(x, 0, z);
            made.Layer = 3;
            made.Add(new Collider(shape, kind));
        }, parent);

    /// <summary>
    /// Only as many entries as Overlap counted are read, since the shared array still holds finds
    /// of earlier calls behind them.
    /// </summary>
    string At(float x, float z) =>
        string.Join(' ', found.Take(Space.Overlap(new Vector2(x, z), 0.1f, 1 << 3, found)).Select(f => ((Collider)f.Owner!).Object));

    [Fact]
    public void A_collider_is_where_its_object_is_and_gone_with_it()
    {
        var ship = test.Create("ship");
        var mast = Put("mast", 0, 5, Shape.Disc(1), parent: ship);
        Assert.Equal("mast", At(0, 5));

        ship.Rotation = Turn.Yaw(90);
        ship.Position = new Vector3(10, 0, 0);
        // A yaw of 90 turns the mast's (0, 5) into (5, 0), and the ship's 10 is added to that.
        Assert.Equal("mast", At(15, 0));
        Assert.Equal("", At(0, 5));

        // The mast itself is not touched: hiding its parent is enough to take it out.
        ship.IsShown = false;
        Assert.Equal("", At(15, 0));
        ship.IsShown = true;
        mast.Get<Collider>()!.Enabled = false;
        Assert.Equal("", At(15, 0));
        mast.Get<Collider>()!.Enabled = true;
        Assert.Equal("mast", At(15, 0));
        ship.Remove();
        Assert.Equal("", At(15, 0));
    }

    [Fact]
    public void The_area_of_a_blow_turns_with_who_strikes_but_nobody_finds_it()
    {
        var striker = test.Create("striker");
        var blow = Put("blow", 0, 2, Shape.Box(1, 4), ColliderKind.Probe, striker).Get<Collider>()!;
        var target = Put("target", 3, 0, Shape.Disc(0.5f)).Get<Collider>()!;

        Assert.False(blow.Overlaps(target));
        // The striker stands at the origin, so the target's position serves as a direction. The
        // box reaches 4 ahead of him and 0.5 to each side, so it misses (3, 0) until he turns.
        striker.Forward = target.Object.Position;
        Assert.True(blow.Overlaps(target));
        // The point lies within the turned blow, but a query passes over a Probe.
        Assert.Equal("", At(1, 0));
    }

    [Fact]
    public void A_trigger_tells_who_comes_and_who_goes()
    {
        var log = new List<string>();
        var bush = Put("bush", 0, 0, Shape.Box(4, 4), ColliderKind.Trigger).Get<Collider>()!;
        bush.Entered.Add(other => log.Add($"+{other.Object}"));
        bush.Left.Add(other => log.Add($"-{other.Object}"));
        var crab = Put("crab", 9, 0, Shape.Disc(0.5f));
        // The eel starts inside the bush and must be told as entering all the same.
        var eel = Put("eel", 0, 0, Shape.Disc(0.5f));
        test.Frames(2);
        crab.Position = Vector3.Zero;
        test.Frames(2);
        Assert.Equal([eel, crab], bush.Inside.Select(other => other.Object));
        eel.Remove();
        crab.Position = new Vector3(9, 0, 0);
        test.Frames(2);

        Assert.Equal(["+eel", "+crab", "-eel", "-crab"], log);
        Assert.Empty(bush.Inside);
    }
}
