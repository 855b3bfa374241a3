/*
 * Builds six grids, one a side, on a sharp box, then moves their points. Cuts places the grid
 * lines, Round pulls the points onto the rounded edges, and Bend applies taper, bulge and lean
 * last, so the rounding is worked out on the straight box.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>A block with rounded edges.</summary>
public sealed record Box : Part
{
    public required Vector3 Size { get; init; }
    public float? Bevel { get; init; }

    /// <summary>The size of the upper end, across and along.</summary>
    public float[] Taper { get; init; } = [1, 1];

    public float Bulge { get; init; }

    /// <summary>How far the upper end stands aside.</summary>
    public float[] Lean { get; init; } = [0, 0];

    internal override Surface Build(Detail detail)
    {
        var surface = new Surface();
        var half = Size / 2;
        var least = MathF.Min(half.X, MathF.Min(half.Y, half.Z));
        // A bevel beyond the smallest half size would turn the core inside out.
        var bevel = MathF.Min(Bevel ?? 0.44f * least, least);
        var bulges = Bulge != 0 && !detail.IsRough;
        var middle = !bulges ? 1 : detail.IsReduced ? 2 : 3;
        var x = Cuts(half.X, bevel, middle);
        // The height is cut in two at full detail even without a bulge.
        var y = Cuts(half.Y, bevel, bulges || detail.IsReduced ? middle : 2);
        var z = Cuts(half.Z, bevel, middle);
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // The axes go round in turn (y and z for x, z and x for y, x and y for z), so that one
            // winding rule in Face suits all three pairs.
            Face(surface, y, z, side, (u, v) => new Vector3(side * half.X, u, v), half, bevel);
            Face(surface, z, x, side, (u, v) => new Vector3(v, side * half.Y, u), half, bevel);
            Face(surface, x, y, side, (u, v) => new Vector3(u, v, side * half.Z), half, bevel);
        }
        return surface;
    }

    /// <summary>
    /// The outer strips are the bevels, with even pieces between them: half 1, bevel 0.25 and
    /// middle 2 give -1, -0.75, 0, 0.75, 1.
    /// </summary>
    static float[] Cuts(float half, float bevel, int middle)
    {
        var cuts = new float[middle + 3];
        (cuts[0], cuts[^1]) = (-half, half);
        for (var i = 0; i <= middle; i++) cuts[i + 1] = (half - bevel) * (2f * i / middle - 1);
        return cuts;
    }

    void Face(Surface surface, float[] us, float[] vs, int side, Func<float, float, Vector3> place, Vector3 half, float bevel)
    {
        var start = surface.Points.Count;
        foreach (var u in us)
            foreach (var v in vs)
            {
                var point = Round(place(u, v), half, bevel);
                var height = (point.Y / half.Y + 1) / 2;
                surface.Add(Bend(point, height), height);
            }
        for (var i = 0; i + 1 < us.Length; i++)
            for (var k = 0; k + 1 < vs.Length; k++)
            {
                var corner = start + i * vs.Length + k;
                if (side > 0) surface.Quad(corner, corner + vs.Length, corner + vs.Length + 1, corner + 1);
                else surface.Quad(corner, corner + 1, corner + vs.Length + 1, corner + vs.Length);
            }
    }

    /// <summary>
    /// Finds the nearest point of the core and goes out from it by the bevel. With half 1 and bevel
    /// 0.25 the corner (1, 1, 1) comes in to about 0.894 on each axis, while (1, 0, 0) stays.
    /// </summary>
    static Vector3 Round(Vector3 point, Vector3 half, float bevel)
    {
        var core = half - new Vector3(bevel);
        var inner = Vector3.Clamp(point, -core, core);
        var outwards = point - inner;
        return bevel > 0 && outwards != Vector3.Zero ? inner + Vector3.Normalize(outwards) * bevel : point;
    }

    Vector3 Bend(Vector3 point, float height)
    {
        // The sine is 0 at both ends, so the bulge is widest at half height and leaves the end
        // faces their size.
        var bulge = 1 + Bulge * MathF.Sin(height * MathF.PI);
        return new Vector3(
            point.X * float.Lerp(1, Taper[0], height) * bulge + Lean[0] * height,
            point.Y,
            point.Z * float.Lerp(1, Taper[1], height) * bulge + Lean[1] * height);
    }
}
