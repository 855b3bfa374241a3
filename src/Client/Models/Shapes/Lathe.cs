/*
 * Smooths the profile into rings, then lets a Builder turn them into a surface. The outer skin
 * comes first, because Lining and Lid find its points by counting from index 0. A thin closed
 * shape gets lids at its ends; one that is open or has a thickness gets an inner skin and rims
 * instead.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>A profile turned around the upright axis: pots, skirts, coats, hoods.</summary>
public sealed record Lathe : Part
{
    /// <summary>From the bottom up: radius, height, and how far the ring is shifted ahead.</summary>
    public required float[][] Profile { get; init; }

    public int Segments { get; init; } = 14;

    /// <summary>Subdivisions of the profile.</summary>
    public int Soft { get; init; } = 2;

    /// <summary>From and to in degrees, for what is open.</summary>
    public float[] Arc { get; init; } = [0, 360];

    /// <summary>Number and depth of folds.</summary>
    public float[] Wave { get; init; } = [0, 0];

    public float[] Squash { get; init; } = [1, 1];
    public float Twist { get; init; }

    /// <summary>Gives the surface an inner side.</summary>
    public float Thick { get; init; }

    internal override Surface Build(Detail detail)
    {
        var rings = Curve.Through([.. Profile.Select(p => new Vector4(p[0], p[1], p.Length > 2 ? p[2] : 0, 0))], detail.Softness(Soft));
        return new Builder(this, rings, detail.Segments(Segments)).Build();
    }

    /// <summary>The state of one build.</summary>
    sealed class Builder(Lathe lathe, List<Vector4> rings, int segments)
    {
        readonly Surface surface = new();
        readonly bool isClosed = lathe.Arc[1] - lathe.Arc[0] >= 359.9f;
        /// <summary>
        /// Taken over all rings, since a profile may turn back down; so the height share stays
        /// within 0 to 1.
        /// </summary>
        readonly float bottom = rings.Min(r => r.Y);
        readonly float top = rings.Max(r => r.Y);

        /// <summary>
        /// A closed ring shares its first point with its last segment; an open one needs one point
        /// more than it has segments.
        /// </summary>
        int Columns => isClosed ? segments : segments + 1;

        public Surface Build()
        {
            Skin(0, faceIn: false);
            if (lathe.Thick > 0 || !isClosed) Lining();
            else
            {
                Lid(0);
                Lid(rings.Count - 1);
            }
            return surface;
        }

        void Skin(float inset, bool faceIn)
        {
            var start = surface.Points.Count;
            foreach (var ring in rings)
            {
                // The lower bound prevents a division by zero for a flat profile.
                var height = (ring.Y - bottom) / MathF.Max(1e-5f, top - bottom);
                for (var column = 0; column < Columns; column++)
                {
                    var degrees = float.Lerp(lathe.Arc[0], lathe.Arc[1], column / (float)segments) + lathe.Twist * height;
                    var angle = float.DegreesToRadians(degrees);
                    // Folds are deepest at the bottom and gone at the top: a depth of 0.1 varies
                    // the radius by 10% below and by 5% halfway up.
                    var fold = 1 + lathe.Wave[1] * MathF.Sin(lathe.Wave[0] * angle) * (1 - height);
                    // An inset larger than the radius stops at the axis instead of crossing to the
                    // other side.
                    var radius = MathF.Max(0, ring.X * fold - inset);
                    var point = new Vector3(MathF.Sin(angle) * radius * lathe.Squash[0], ring.Y, MathF.Cos(angle) * radius * lathe.Squash[1] + ring.Z);
                    surface.Add(point, height);
                }
            }
            for (var ring = 0; ring + 1 < rings.Count; ring++)
                for (var column = 0; column < segments; column++)
                {
                    var (a, b) = (start + ring * Columns + column, start + ring * Columns + (column + 1) % Columns);
                    if (faceIn) surface.Quad(a, a + Columns, b + Columns, b);
                    else surface.Quad(a, b, b + Columns, a + Columns);
                }
        }

        /// <summary>The inner side, and the rims between the two.</summary>
        void Lining()
        {
            // Both skins have the same layout, so adding this count to an outer index gives the
            // inner point behind it.
            var inner = surface.Points.Count;
            // An open shape without a thickness still gets 0.02, to keep the two skins apart.
            Skin(MathF.Max(lathe.Thick, 0.02f), faceIn: true);
            var last = (rings.Count - 1) * Columns;
            for (var column = 0; column < segments; column++)
            {
                var (a, b) = (column, (column + 1) % Columns);
                surface.Quad(a, a + inner, b + inner, b);
                surface.Quad(a + last, b + last, b + last + inner, a + last + inner);
            }
            // An open arc also has two upright edges to close, along the first and the last
            // column.
            if (isClosed) return;
            for (var ring = 0; ring + 1 < rings.Count; ring++)
            {
                var (a, z) = (ring * Columns, (ring + 1) * Columns - 1);
                surface.Quad(a, a + Columns, a + Columns + inner, a + inner);
                surface.Quad(z, z + inner, z + Columns + inner, z + Columns);
            }
        }

        void Lid(int ring)
        {
            // A ring this narrow already closes the shape to a point.
            if (rings[ring].X <= 0.003f) return;
            var middle = new Vector3(0, rings[ring].Y, rings[ring].Z);
            surface.Cap(ring * Columns, segments, middle, ring == 0 ? 0 : 1, 0, faceBack: ring == 0);
        }
    }
}
