/*
 * Gives overlap tests a cheap first check, by enclosing points and merging or comparing boxes.
 */
namespace Tidehold.Engine.Ground;

/// <summary>An axis-aligned bounding box on the ground.</summary>
readonly record struct Bounds(Vector2 Min, Vector2 Max)
{
    /// <summary>
    /// Inverted, so that the first point or box merged into it replaces both corners.
    /// </summary>
    public static Bounds Nothing => new(new Vector2(float.MaxValue), new Vector2(float.MinValue));

    public static Bounds Of(ReadOnlySpan<Vector2> points, float margin = 0)
    {
        var bounds = Nothing;
        foreach (var point in points)
            bounds = new Bounds(Vector2.Min(bounds.Min, point), Vector2.Max(bounds.Max, point));
        return new Bounds(bounds.Min - new Vector2(margin), bounds.Max + new Vector2(margin));
    }

    public Bounds With(Bounds other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    /// <summary>
    /// Boxes that only share an edge touch too, so exact tests must follow.
    /// </summary>
    public bool Touches(Bounds other) =>
        Min.X <= other.Max.X && other.Min.X <= Max.X && Min.Y <= other.Max.Y && other.Min.Y <= Max.Y;
}
