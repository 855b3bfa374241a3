/*
 * Supplies the navigation tests with a fixed piece of ground and with answers worked out apart
 * from the mesh they check. Mesh builds a NavMesh from the outlines, while IsFree and Distance
 * work straight on the same outlines. Distance rests on Sees, which rests on Cross and Side.
 * Corners are compared exactly, so they must stay the very values of Rim and Blocks.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Engine.Tests.Ground;

/// <summary>A small walled place with blocks in it, one of them closed off, and sight lines worked out the slow way.</summary>
sealed class Courtyard
{
    public static readonly Vector2[] Rim = [new(0, 0), new(30, 0), new(30, 12), new(24, 15), new(30, 18), new(30, 30), new(0, 30)];

    public static readonly Vector2[][] Blocks =
    [
        [new(4, 4), new(10, 4), new(10, 6), new(6, 7), new(6, 12), new(4, 12)],
        [new(14, 3), new(16, 3), new(16, 14), new(14, 14)],
        [new(9, 10), new(12, 13), new(9, 16), new(6, 15)],
        [new(20, 5), new(26, 8), new(21, 10)],
        [new(3, 20), new(25, 18), new(25, 20), new(3, 22)],
        [new(12, 24), new(16, 24), new(16, 28), new(12, 28)],
    ];

    /// <summary>
    /// The seed is fixed, so a new Courtyard hands out the same points in each run.
    /// </summary>
    readonly Random random = new(7);

    public static NavMesh Mesh(float unitRadius = 0) => NavMesh.Build(Rim, Blocks, unitRadius);

    public Vector2 AnyPoint()
    {
        while (true)
        {
            var point = new Vector2(random.NextSingle(), random.NextSingle()) * 30;
            if (IsFree(point)) return point;
        }
    }

    public static bool IsFree(Vector2 point) => IsIn(Rim, point) && !Blocks.Any(block => IsIn(block, point));

    /// <summary>The shortest way, by trying all ways from corner to corner.</summary>
    public static float Distance(Vector2 from, Vector2 to)
    {
        // A shortest way bends only at corners, so these are all the stops there can be. The goal
        // comes first because index 0 ends the search below.
        Vector2[] places = [to, .. Rim, .. Blocks.SelectMany(block => block)];
        var lengths = places.Select(place => Sees(from, place) ? Vector2.Distance(from, place) : float.PositiveInfinity).ToArray();
        var done = new bool[places.Length];
        while (true)
        {
            // The nearest open place is final, as no detour through a farther one can shorten it.
            // MinBy takes the first of equals, so a goal that cannot be reached gives infinity
            // instead of an endless loop.
            var next = Enumerable.Range(0, places.Length).Where(i => !done[i]).MinBy(i => lengths[i]);
            if (next == 0) return lengths[0];
            done[next] = true;
            for (var i = 0; i < places.Length; i++)
                if (!done[i] && Sees(places[next], places[i]))
                    lengths[i] = MathF.Min(lengths[i], lengths[next] + Vector2.Distance(places[next], places[i]));
        }
    }

    /// <summary>
    /// Touching a corner or running along a side does not block the view, because Cross asks for a
    /// true crossing.
    /// </summary>
    static bool Sees(Vector2 from, Vector2 to)
    {
        foreach (var outline in Blocks.Append(Rim))
            for (var i = 0; i < outline.Length; i++)
                if (Cross(from, to, outline[i], outline[(i + 1) % outline.Length])) return false;
        // Between two corners of one outline no side is crossed, yet the way may lead through the block.
        return IsFree(Vector2.Lerp(from, to, 0.5f)) || Blocks.Append(Rim).Any(outline => IsSide(outline, from, to));
    }

    /// <summary>
    /// The middle of a side lies on the outline itself, where IsIn may say either, so neighbouring
    /// corners are accepted here. Adding the length before taking 1 away keeps the index from going
    /// negative: 0 of 6 leads to 5.
    /// </summary>
    static bool IsSide(Vector2[] outline, Vector2 from, Vector2 to)
    {
        var at = Array.IndexOf(outline, from);
        return at >= 0 && (outline[(at + 1) % outline.Length] == to || outline[(at + outline.Length - 1) % outline.Length] == to);
    }

    /// <summary>
    /// Each line must have the other's ends on opposite sides. From (13, 8) to (17, 8) the side
    /// (14, 3) to (14, 14) gives -1 and 1 both ways, so it crosses. An end on the line gives 0 and
    /// does not.
    /// </summary>
    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    static int Side(Vector2 a, Vector2 b, Vector2 point)
    {
        var (along, to) = (b - a, point - a);
        var cross = (double)along.X * to.Y - (double)along.Y * to.X;
        // Rounding could put a point on the line to either side, so tiny values count as on it.
        return Math.Abs(cross) < 1e-5 ? 0 : Math.Sign(cross);
    }

    /// <summary>
    /// Counts the sides that a ray towards +X crosses; an odd count means inside. A level side
    /// never has its ends on different sides of the point's Y, so the division cannot be by zero.
    /// </summary>
    static bool IsIn(Vector2[] outline, Vector2 point)
    {
        var isIn = false;
        for (int i = 0, j = outline.Length - 1; i < outline.Length; j = i++)
            if (outline[i].Y > point.Y != outline[j].Y > point.Y
                && point.X < (outline[j].X - outline[i].X) * (point.Y - outline[i].Y) / (outline[j].Y - outline[i].Y) + outline[i].X)
                isIn = !isIn;
        return isIn;
    }
}
