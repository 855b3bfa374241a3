namespace Tidehold.Engine.Ground;

/// <summary>One side of a polygon of the mesh, which lies to its left.</summary>
readonly record struct NavEdge(Vector2 From, Vector2 To, int FromCorner, int ToCorner)
{
    public Vector2 Outward { get; } = Vector2.Normalize(new Vector2(To.Y - From.Y, From.X - To.X));

    /// <summary>The polygon on the other side, or -1 where the mesh ends.</summary>
    public int Neighbour { get; init; } = -1;

    /// <summary>The index of this edge in the neighbour.</summary>
    public int Twin { get; init; } = -1;

    /// <summary>The signed distance of a point: negative inside.</summary>
    public float Beyond(Vector2 point) => Vector2.Dot(point - From, Outward);

    /// <summary>The point at a fraction of its length; the ends are exact.</summary>
    public Vector2 At(float share) => share <= 0 ? From : share >= 1 ? To : Vector2.Lerp(From, To, share);

    public Vector2 Nearest(Vector2 point)
    {
        var along = To - From;
        return From + along * Math.Clamp(Vector2.Dot(point - From, along) / along.LengthSquared(), 0, 1);
    }
}
