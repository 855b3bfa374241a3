namespace Tidehold.Engine.Ground;

/// <summary>Points on the ground are (x, z); heights play no part there.</summary>
public static class GroundPlane
{
    public static Vector2 OnGround(this Vector3 point) => new(point.X, point.Z);

    public static Vector3 AtHeight(this Vector2 point, float height) => new(point.X, height, point.Y);

    /// <summary>The direction of a yaw: 0 looks along +z, a quarter turn along +x.</summary>
    public static Vector2 Direction(float yaw)
    {
        var (sin, cos) = MathF.SinCos(yaw);
        return new Vector2(sin, cos);
    }

    /// <summary>The yaw of a direction; 0 for a zero vector.</summary>
    public static float Yaw(Vector2 direction) => MathF.Atan2(direction.X, direction.Y);

    /// <summary>The 2D cross product: positive when b lies to the left of a, seen from above with z ahead.</summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
