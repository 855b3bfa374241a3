namespace Tidehold.Engine.Ground;

/// <summary>
/// A convex piece of ground: corners counter-clockwise (x right, z up), inflated by a radius.
/// Only discs, which have one corner, are rounded.
/// </summary>
readonly ref struct Convex(ReadOnlySpan<Vector2> corners, float rounding, Bounds bounds)
{
    readonly ReadOnlySpan<Vector2> corners = corners;
    readonly float rounding = rounding;

    public Convex(ReadOnlySpan<Vector2> corners, float rounding = 0) : this(corners, rounding, Bounds.Of(corners, rounding)) { }

    public Bounds Bounds { get; } = bounds;

    /// <summary>The penetration depth; 0 when they don't overlap.</summary>
    public float DepthIn(Convex other)
    {
        var bothRoundings = rounding + other.rounding;
        if (corners.Length == 1 && other.corners.Length == 1)
            return MathF.Max(bothRoundings - Vector2.Distance(corners[0], other.corners[0]), 0);
        var depth = AcrossEdges(corners, other.corners, bothRoundings, float.MaxValue);
        if (depth > 0) depth = AcrossEdges(other.corners, corners, bothRoundings, depth);
        if (depth <= 0) return 0;
        if (corners.Length == 1) depth = MathF.Min(depth, AtCorner(other.corners, corners[0], bothRoundings));
        else if (other.corners.Length == 1) depth = MathF.Min(depth, AtCorner(corners, other.corners[0], bothRoundings));
        return MathF.Max(depth, 0);
    }

    static float AcrossEdges(ReadOnlySpan<Vector2> piece, ReadOnlySpan<Vector2> other, float rounding, float depth)
    {
        if (piece.Length == 1) return depth;
        var from = piece[^1];
        foreach (var to in piece)
        {
            var along = Vector2.Normalize(to - from);
            var outward = new Vector2(along.Y, -along.X);
            depth = MathF.Min(depth, rounding + Vector2.Dot(from, outward) - MinAlong(other, outward));
            if (depth <= 0) return depth;
            from = to;
        }
        return depth;
    }

    /// <summary>The separating axis that edges don't give: from a piece's nearest corner to a disc's centre.</summary>
    static float AtCorner(ReadOnlySpan<Vector2> piece, Vector2 centre, float rounding)
    {
        var nearest = piece[0];
        foreach (var corner in piece[1..])
            if (Vector2.DistanceSquared(corner, centre) < Vector2.DistanceSquared(nearest, centre)) nearest = corner;

        var distance = Vector2.Distance(nearest, centre);
        if (distance < 1e-6f) return rounding;
        var outward = (centre - nearest) / distance;
        return rounding - Vector2.Dot(centre, outward) - MinAlong(piece, -outward);
    }

    /// <summary>The minimum of the piece's projection on an axis.</summary>
    static float MinAlong(ReadOnlySpan<Vector2> piece, Vector2 direction)
    {
        var min = float.MaxValue;
        foreach (var corner in piece) min = MathF.Min(min, Vector2.Dot(corner, direction));
        return min;
    }
}
