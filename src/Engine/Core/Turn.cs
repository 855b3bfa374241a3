namespace Tidehold.Engine;

/// <summary>Rotation helpers.</summary>
public static class Turn
{
    const float Radians = MathF.PI / 180;

    /// <summary>The rotation that looks along a direction; the given one for a zero vector.</summary>
    public static Quaternion Along(Vector3 direction, Quaternion otherwise)
    {
        var flat = MathF.Sqrt(direction.X * direction.X + direction.Z * direction.Z);
        if (flat < 1e-6f && MathF.Abs(direction.Y) < 1e-6f) return otherwise;
        return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(direction.X, direction.Z), -MathF.Atan2(direction.Y, flat), 0);
    }

    public static Quaternion Yaw(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, degrees * Radians);

    /// <summary>The heading in degrees, 0 along +z, 90 along +x.</summary>
    public static float YawOf(Quaternion rotation)
    {
        var ahead = Vector3.Transform(Vector3.UnitZ, rotation);
        return MathF.Atan2(ahead.X, ahead.Z) / Radians;
    }

    /// <summary>The unit vector of a direction; zero for a zero vector.</summary>
    public static Vector3 Unit(Vector3 direction)
    {
        var length = direction.Length();
        return length < 1e-5f ? Vector3.Zero : direction / length;
    }
}
