/*
 * Adds points between given ones along a cubic spline that still passes through each of them. An
 * open line of 4 points at 2 steps gives 7 points; a closed one gives 8 and doesn't repeat the
 * first.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>Smooth lines through given points.</summary>
static class Curve
{
    /// <summary>Cuts each piece between two points into <paramref name="steps"/>; the fourth number eases along.</summary>
    public static List<Vector4> Through(IReadOnlyList<Vector4> points, int steps, bool closed = false)
    {
        if (steps <= 1 || points.Count < 3) return [.. points];
        var count = points.Count;
        // An open line repeats its end points as missing neighbours; a closed one wraps round,
        // also below 0.
        Vector4 At(int i) => closed ? points[(i % count + count) % count] : points[Math.Clamp(i, 0, count - 1)];
        var line = new List<Vector4>();
        for (var i = 0; i < (closed ? count : count - 1); i++)
            for (var step = 0; step < steps; step++)
            {
                var t = step / (float)steps;
                var place = Spline(At(i - 1), At(i), At(i + 1), At(i + 2), t);
                // Eased apart from the spline, which could overshoot the two values.
                line.Add(place with { W = float.Lerp(At(i).W, At(i + 1).W, Ease.SmoothStep(t)) });
            }
        if (!closed) line.Add(points[^1]);
        return line;
    }

    static Vector4 Spline(Vector4 a, Vector4 b, Vector4 c, Vector4 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
}
