namespace Tidehold.Client.Models;

static class Turning
{
    /// <summary>Pitch, yaw and roll; roll comes first, yaw last.</summary>
    public static Quaternion FromDegrees(Vector3 degrees)
    {
        var angles = Vector3.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }
}
