using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>The ground that a skill covers: a circle, a lane that runs from an origin, or the track of a moving circle.</summary>
public readonly record struct HitArea
{
    Vector2 Centre { get; init; }
    Vector2 Ahead { get; init; }
    Vector2 HalfSize { get; init; }
    float Rounding { get; init; }

    public static HitArea Circle(Vector3 centre, float radius) => new() { Centre = centre.OnGround(), Ahead = Vector2.UnitY, Rounding = radius };

    public static HitArea Lane(Vector3 origin, Vector3 direction, float length, float width)
    {
        var ahead = Vector2.Normalize(direction.OnGround());
        return new() { Centre = origin.OnGround() + ahead * length / 2, Ahead = ahead, HalfSize = new Vector2(width, length) / 2 };
    }

    /// <summary>What a circle covers on its way from one place to another.</summary>
    public static HitArea Sweep(Vector3 from, Vector3 to, float radius) => from.OnGround() == to.OnGround()
        ? Circle(to, radius)
        : Lane(from, to - from, Vector2.Distance(from.OnGround(), to.OnGround()), width: 0) with { Rounding = radius };

    /// <summary>The circle that holds all of it.</summary>
    public (Vector3 Centre, float Radius) Bounds => (new Vector3(Centre.X, 0, Centre.Y), HalfSize.Length() + Rounding);

    public bool Touches(Vector3 point, float radius)
    {
        var offset = point.OnGround() - Centre;
        var local = new Vector2(offset.X * Ahead.Y - offset.Y * Ahead.X, Vector2.Dot(offset, Ahead));
        return Vector2.Max(Vector2.Abs(local) - HalfSize, Vector2.Zero).Length() <= Rounding + radius;
    }
}
