/*
 * Checks the ground space without scenes or peers: queries by circle and by box, the order of what
 * they find, and the comings and goings at triggers. Put adds a named footprint, Within asks for a
 * circle round the origin, and Step turns the changes since the last step into text, with > for
 * entering and < for leaving.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

public sealed class GroundSpaceTests
{
    /// <summary>
    /// These are layer numbers; queries take a mask, hence the shift by them.
    /// </summary>
    const int Living = 3, Walls = 7;

    readonly GroundSpace space = new();

    Footprint Put(string name, float x, float z, int layer = Living, bool isTrigger = false, Shape? shape = null)
    {
        var footprint = new Footprint(shape ?? Shape.Disc(0.5f), name);
        footprint.Place(new Vector2(x, z));
        space.Add(footprint, layer, isTrigger);
        return footprint;
    }

    string Within(float radius, int layers = 1 << Living, bool withTriggers = false, int room = 50)
    {
        var found = new Footprint[room];
        return Names(found.AsSpan(0, space.Overlap(Vector2.Zero, radius, layers, found, withTriggers)));
    }

    static string Names(ReadOnlySpan<Footprint> found) => string.Join(' ', found.ToArray().Select(f => f.Owner));

    string Step() => string.Join(' ', space.Step().ToArray().Select(c => $"{c.Solid.Owner}{(c.IsEntry ? '>' : '<')}{c.Trigger.Owner}"));

    [Fact]
    public void A_circle_finds_who_reaches_into_it_in_order_of_arrival()
    {
        var far = Put("far", 4.4f, 0);
        Put("near", 1, 0);
        Put("wall", 0, 1, Walls);
        Put("bush", 0, 0, isTrigger: true);
        Put("away", 4.6f, 0);

        // The circle of 4 reaches far, whose edge is at 3.9, but not away, whose edge is at 4.1.
        // Far was added first and so comes first, though near is closer.
        Assert.Equal("far near", Within(4));
        Assert.Equal("far near wall", Within(4, GroundSpace.AllLayers));
        Assert.Equal("far near bush", Within(4, withTriggers: true));
        // A full array ends the search quietly, with the earliest kept.
        Assert.Equal("far", Within(4, room: 1));

        // Placing it anew is enough; it need not be added again.
        far.Place(new Vector2(9, 9));
        Assert.Equal("near", Within(4));
    }

    [Fact]
    public void A_turned_box_finds_who_reaches_into_it()
    {
        Put("ahead", 3, 3);
        Put("beside", 3, -3);
        Span<Footprint> found = new Footprint[5];

        // The 5 is measured from the middle: both discs are 4.24 away, beyond the end of a box
        // only 5 long in all. Turned the wrong way, the box would find beside instead.
        var count = space.Overlap(Vector2.Zero, new Vector2(0.5f, 5), MathF.PI / 4, 1 << Living, found);

        Assert.Equal("ahead", Names(found[..count]));
    }

    [Fact]
    public void Removed_ones_are_gone_and_the_others_keep_their_order()
    {
        var crowd = Enumerable.Range(0, 40).Select(i => Put($"{i}", i * 0.01f, 0)).ToArray();

        foreach (var odd in crowd.Where((_, i) => i % 2 == 1)) space.Remove(odd);
        space.Remove(crowd[0]);
        // Removing what is already gone must do no harm.
        space.Remove(crowd[0]);
        space.Add(crowd[0], Living);

        // The even ones from 2 to 38 keep their order, and 0 goes to the end because it was added
        // again.
        Assert.Equal(string.Join(' ', Enumerable.Range(1, 19).Select(i => i * 2).Append(0)), Within(4));
    }

    [Fact]
    public void A_trigger_tells_once_who_comes_and_who_goes()
    {
        var bush = Put("bush", 0, 0, isTrigger: true, shape: Shape.Box(4, 4));
        var crab = Put("crab", 5, 0);
        Put("rock", 1, 1, Walls);

        // The rock is on another layer, so layers do not keep a solid from a trigger.
        Assert.Equal("rock>bush", Step());
        crab.Place(new Vector2(2, 0));
        Assert.Equal("crab>bush", Step());
        Assert.Equal("", Step());
        Assert.Equal(["rock", "crab"], bush.Inside.Select(f => f.Owner));

        // The bush now ends at x = 0.5, exactly where the rock begins. Touching is not being
        // inside, so the rock leaves too.
        bush.Place(new Vector2(-1.5f, 0));
        Assert.Equal("rock<bush crab<bush", Step());
        bush.Place(Vector2.Zero);
        Step();
        // A removed footprint must still be told as leaving in the next step.
        space.Remove(crab);
        Assert.Equal("crab<bush", Step());
    }
}
