namespace Tidehold.Engine.Ground;

/// <summary>A point on a mesh that one can stand on, with the polygon it lies in.</summary>
public readonly record struct Foothold(Vector2 Point, int Polygon)
{
    internal static Foothold None => new(default, Polygon: -1);
}
