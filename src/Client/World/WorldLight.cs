using Tidehold.Engine.Ground;

namespace Tidehold.Client.World;

/// <summary>
/// The late-afternoon sun. It comes from the upper left of the screen for whoever looks, so it turns with
/// the side that the camera stands on.
/// </summary>
public sealed class WorldLight
{
    /// <param name="yaw">Where the camera looks, in degrees; 0 is along +z.</param>
    public WorldLight(float yaw = 0)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(yaw));
        Sun = Vector3.Transform(Vector3.Normalize(new Vector3(-0.58f, 1, -0.30f)), turn);
        Shadow = Vector3.Transform(Vector3.Normalize(new Vector3(-0.74f, 1, 0.22f)), turn);
        Rim = Vector3.Transform(Vector3.Normalize(new Vector3(-0.5f, 0.55f, 0.65f)), turn);
        Ahead = Vector3.Transform(Vector3.UnitZ, turn);
    }

    /// <summary>Towards the sun, for the light on faces.</summary>
    public Vector3 Sun { get; }

    /// <summary>
    /// Towards the sun, for shadows. It differs from <see cref="Sun"/>: faces stay lit while
    /// the shadows still fall to the lower right.
    /// </summary>
    public Vector3 Shadow { get; }

    /// <summary>How far along the ground a shadow comes back to what throws it, for each unit of height.</summary>
    public Vector2 Fall => Shadow.OnGround() / Shadow.Y;

    /// <summary>Towards the light that draws a bright edge on figures.</summary>
    public Vector3 Rim { get; }

    /// <summary>Where the camera looks, on the ground.</summary>
    public Vector3 Ahead { get; }
}
