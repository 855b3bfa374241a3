namespace Tidehold.Client.Models.Shapes;

/// <summary>A flat outline with thickness and sharpened edge: blades, fins, cloth.</summary>
public sealed record Plate : Part
{
    public required float[][] Outline { get; init; }
    public float Thick { get; init; } = 0.08f;

    /// <summary>How far the edge is ground off.</summary>
    public float Bevel { get; init; } = 0.05f;

    /// <summary>The share of the thickness that is left at the edge.</summary>
    public float Edge { get; init; } = 0.3f;

    /// <summary>Curves the plate across and along.</summary>
    public float[] Bend { get; init; } = [0, 0];

    public int Soft { get; init; } = 1;

    internal override Surface Build(Detail detail)
    {
        var curve = Curve.Through([.. Outline.Select(p => new Vector4(p[0], p[1], 0, 0))], detail.Softness(Soft), closed: true);
        var rim = curve.ConvertAll(p => new Vector2(p.X, p.Y));
        if (Polygon.Area(rim) < 0) rim.Reverse();
        var face = Polygon.Inset(rim, Bevel);

        var surface = new Surface();
        var (bottom, top) = (rim.Min(p => p.Y), rim.Max(p => p.Y));
        void Ring(List<Vector2> points, float z)
        {
            foreach (var p in points)
                surface.Add(new Vector3(p, z + Bend[0] * p.X * p.X + Bend[1] * p.Y * p.Y), (p.Y - bottom) / MathF.Max(1e-4f, top - bottom));
        }
        Ring(face, Thick / 2);
        Ring(rim, Thick / 2 * Edge);
        Ring(rim, -Thick / 2 * Edge);
        Ring(face, -Thick / 2);

        var count = rim.Count;
        for (var ring = 0; ring < 3; ring++)
            for (var i = 0; i < count; i++)
            {
                var (a, b) = (ring * count + i, ring * count + (i + 1) % count);
                surface.Quad(a, a + count, b + count, b);
            }
        foreach (var (a, b, c) in Polygon.Triangles(face))
        {
            surface.Triangle(a, b, c);
            surface.Triangle(3 * count + a, 3 * count + c, 3 * count + b);
        }
        return surface;
    }
}
