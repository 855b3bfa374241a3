using static Tidehold.Engine.Ground.GroundPlane;

namespace Tidehold.Client.Models.Shapes;

/// <summary>Flat outlines, counter-clockwise.</summary>
static class Polygon
{
    public static float Area(IReadOnlyList<Vector2> points)
    {
        var sum = 0f;
        for (var i = 0; i < points.Count; i++) sum += Cross(points[i], points[(i + 1) % points.Count]);
        return sum / 2;
    }

    /// <summary>The outline moved inwards, corner for corner.</summary>
    public static List<Vector2> Inset(IReadOnlyList<Vector2> points, float by)
    {
        var count = points.Count;
        var inner = new List<Vector2>(count);
        for (var i = 0; i < count; i++)
        {
            var before = Inwards(points[(i + count - 1) % count], points[i]);
            var after = Inwards(points[i], points[(i + 1) % count]);
            var between = before + after;
            if (between.Length() < 0.2f) between = before;
            between = Vector2.Normalize(between);
            inner.Add(points[i] + between * (by / MathF.Max(0.45f, Vector2.Dot(between, before))));
        }
        return inner;
    }

    /// <summary>Triangulates by ear clipping, best ear first. A self-intersecting outline gives a few bad triangles, but never fails.</summary>
    public static IEnumerable<(int A, int B, int C)> Triangles(IReadOnlyList<Vector2> points)
    {
        var left = Enumerable.Range(0, points.Count).ToList();
        while (left.Count > 3)
        {
            var (best, quality) = (0, -1f);
            for (var i = 0; i < left.Count; i++)
                if (Ear(points, left, i) is var ear && ear > quality) (best, quality) = (i, ear);
            yield return Around(left, best);
            left.RemoveAt(best);
        }
        if (left.Count == 3) yield return (left[0], left[1], left[2]);
    }

    static float Ear(IReadOnlyList<Vector2> points, List<int> left, int at)
    {
        var (ia, ib, ic) = Around(left, at);
        var (a, b, c) = (points[ia], points[ib], points[ic]);
        var area = Cross(b - a, c - a);
        if (area <= 1e-9f) return -1;
        foreach (var i in left)
        {
            if (i == ia || i == ib || i == ic) continue;
            var p = points[i];
            if (Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0) return -1;
        }
        return area / (1e-6f + (a - c).LengthSquared() + (a - b).LengthSquared() + (b - c).LengthSquared());
    }

    static (int, int, int) Around(List<int> left, int at) =>
        (left[(at + left.Count - 1) % left.Count], left[at], left[(at + 1) % left.Count]);

    static Vector2 Inwards(Vector2 from, Vector2 to)
    {
        var along = Vector2.Normalize(to - from);
        return new Vector2(-along.Y, along.X);
    }
}
