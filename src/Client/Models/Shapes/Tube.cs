namespace Tidehold.Client.Models.Shapes;

/// <summary>A round or flat tube along a path: limbs, tails, scarves.</summary>
public sealed record Tube : Part
{
    /// <summary>Points with the tube's radius there.</summary>
    public required float[][] Path { get; init; }

    /// <summary>The joints along the path that bend it.</summary>
    public string[] Joints { get; init; } = [];

    public int Segments { get; init; } = 9;
    public int Soft { get; init; } = 3;

    /// <summary>Width and height of the section.</summary>
    public float[] Flat { get; init; } = [1, 1];

    /// <summary>Where the section's height points.</summary>
    public Vector3 Up { get; init; } = Vector3.UnitZ;

    /// <summary>Ends without a round cap.</summary>
    public bool Blunt { get; init; }

    public override string[] Chain => Joints.Length > 0 ? Joints : [Joint];

    internal override Surface Build(Detail detail)
    {
        var surface = new Surface();
        var points = Curve.Through([.. Path.Select(p => new Vector4(p[0], p[1], p[2], p[3]))], detail.Softness(Soft));
        var rings = Rings(points);
        if (!Blunt)
        {
            rings.InsertRange(0, Cap(rings[0], rings[1]).Reverse());
            rings.AddRange(Cap(rings[^1], rings[^2]));
        }
        var segments = detail.Segments(Segments);
        foreach (var ring in rings)
            for (var i = 0; i < segments; i++)
            {
                var (y, x) = MathF.SinCos(i * MathF.Tau / segments);
                surface.Add(ring.Middle + ring.Side * (x * ring.Radius * Flat[0]) + ring.Up * (y * ring.Radius * Flat[1]), ring.Share, ring.Share * (Path.Length - 1));
            }
        for (var ring = 0; ring + 1 < rings.Count; ring++)
            for (var i = 0; i < segments; i++)
            {
                var (a, b) = (ring * segments + i, ring * segments + (i + 1) % segments);
                surface.Quad(a, b, b + segments, a + segments);
            }
        surface.Cap(0, segments, rings[0].Middle, rings[0].Share, 0, faceBack: true);
        surface.Cap((rings.Count - 1) * segments, segments, rings[^1].Middle, rings[^1].Share, Path.Length - 1, faceBack: false);
        return surface;
    }

    readonly record struct Ring(Vector3 Middle, Vector3 Side, Vector3 Up, float Radius, float Share);

    List<Ring> Rings(List<Vector4> points)
    {
        var rings = new List<Ring>();
        var side = Vector3.UnitX;
        for (var i = 0; i < points.Count; i++)
        {
            var ahead = Vector3.Normalize(Place(points[Math.Min(i + 1, points.Count - 1)]) - Place(points[Math.Max(i - 1, 0)]));
            var up = Up - ahead * Vector3.Dot(Up, ahead);
            if (up.Length() < 0.05f) up = Vector3.Cross(ahead, side);
            up = Vector3.Normalize(up);
            side = Vector3.Cross(up, ahead);
            rings.Add(new Ring(Place(points[i]), side, up, points[i].W, i / (points.Count - 1f)));
        }
        return rings;
    }

    /// <summary>Two smaller rings that round an end off.</summary>
    Ring[] Cap(Ring end, Ring before)
    {
        if (end.Radius <= 0.015f) return [];
        var outwards = Vector3.Normalize(end.Middle - before.Middle) * (end.Radius * MathF.Min(Flat[0], Flat[1]));
        return
        [
            end with { Middle = end.Middle + outwards * 0.65f, Radius = end.Radius * 0.7f },
            end with { Middle = end.Middle + outwards * 0.95f, Radius = end.Radius * 0.05f },
        ];
    }

    static Vector3 Place(Vector4 point) => new(point.X, point.Y, point.Z);
}
