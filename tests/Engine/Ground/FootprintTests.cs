/*
 * Checks how deep two footprints lie in each other, with one table of placed pairs and the depth
 * expected for each. Each pair is measured in both directions, and Overlaps must agree with the
 * depth.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

public sealed class FootprintTests
{
    static readonly Shape disc = Shape.Disc(1);
    static readonly Shape box = Shape.Box(width: 2, length: 6);
    /// <summary>
    /// The bay is open towards +Z, between x = 2 and x = 4 and from z = 2 on.
    /// </summary>
    static readonly Shape horseshoe = Shape.Area([new(0, 0), new(6, 0), new(6, 6), new(4, 6), new(4, 2), new(2, 2), new(2, 6), new(0, 6)]);
    /// <summary>
    /// The second list is a hole, which leaves a band 2 wide.
    /// </summary>
    static readonly Shape ring = Shape.Area([new(-5, -5), new(5, -5), new(5, 5), new(-5, 5)], [[new(-3, -3), new(3, -3), new(3, 3), new(-3, 3)]]);

    static Footprint At(Shape shape, float x, float z, float yaw = 0) => At(shape, x, z, yaw, Vector2.One);

    /// <summary>
    /// Takes the yaw in degrees for readable cases, while Place wants radians.
    /// </summary>
    static Footprint At(Shape shape, float x, float z, float yaw, Vector2 scale)
    {
        var footprint = new Footprint(shape);
        footprint.Place(new Vector2(x, z), yaw * MathF.PI / 180, scale);
        return footprint;
    }

    /// <summary>
    /// Depth is the shortest push that parts the two. Just over the box's corner (1, 3), the disc
    /// at (1.3, 3.4) is 0.5 away, so 1 - 0.5 is left. On the ring the band runs from 13 to 15 and
    /// the disc from 12.5 to 14.5: inwards takes 1.5, outwards 2.5, so 1.5 counts. At a yaw of 45
    /// the box ends 3 from its middle and the disc's centre is 3.5355 away, which leaves 3 + 1 -
    /// 3.5355.
    /// </summary>
    public static TheoryData<string, Footprint, Footprint, float> Pairs => new()
    {
        { "two discs", At(disc, 0, 0), At(disc, 1.2f, 0), 0.8f },
        { "two discs at one place", At(disc, 3, 3), At(disc, 3, 3), 2 },
        { "discs that only their bounds touch", At(disc, 0, 0), At(disc, 1.9f, 1.9f), 0 },
        { "a disc at a box's long side", At(box, 0, 0), At(disc, 1.5f, 2), 0.5f },
        { "a disc off a box's corner", At(box, 0, 0), At(disc, 1.8f, 3.8f), 0 },
        { "a disc just over a box's corner", At(box, 0, 0), At(disc, 1.3f, 3.4f), 0.5f },
        { "a box turned to lie along x", At(box, 0, 0, 90), At(disc, 3.5f, 0.5f), 0.5f },
        { "yaw turns ahead towards the right", At(box, 0, 0, 45), At(disc, 2.5f, 2.5f), 0.4645f },
        { "crossed boxes", At(box, 0, 0), At(box, 0, 3.5f, 90), 0.5f },
        { "a scaled disc", At(disc, 0, 0, 0, new Vector2(3)), At(disc, 3.5f, 0), 0.5f },
        { "a scaled box", At(box, 0, 0, 0, new Vector2(2, 0.5f)), At(disc, 2.5f, 0), 0.5f },
        { "in the bay of a horseshoe", At(horseshoe, 0, 0), At(Shape.Disc(0.9f), 3, 4), 0 },
        { "at the arm of a horseshoe", At(horseshoe, 0, 0), At(Shape.Disc(0.9f), 2.7f, 4.5f), 0.2f },
        { "in the hole of a ring", At(ring, 10, 10, 45), At(disc, 10, 10), 0 },
        { "on a ring", At(ring, 10, 10), At(disc, 13.5f, 10), 1.5f },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void Footprints_tell_how_deep_they_lie_in_each_other(string what, Footprint one, Footprint other, float depth)
    {
        // Two discs at one place have no direction between them. Should the depth become NaN, this
        // comparison is false and the test fails.
        Assert.True(MathF.Abs(one.DepthIn(other) - depth) < 1e-3f, $"{what}: {one.DepthIn(other)}, not {depth}");
        Assert.Equal(one.DepthIn(other), other.DepthIn(one), 1e-3f);
        // A depth of 0 counts as apart.
        Assert.Equal(depth > 0, one.Overlaps(other));
    }
}
