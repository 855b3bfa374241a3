using Tidehold.Engine.Effects;

namespace Tidehold.Client.Effects;

/// <summary>
/// The local frame of an effect or a piece: its position and its facing on the ground. Inside it, x is left, y up and z ahead.
/// </summary>
/// <param name="Rise">How steeply it flies upwards, in radians. Only models follow it.</param>
public readonly record struct Stance(Vector3 Place, Vector2 Facing, float Scale = 1, float Rise = 0)
{
    /// <summary>As the player looks at the world: ahead is away from the player.</summary>
    public static Stance Upright(Vector3 place, float scale = 1) => new(place, Vector2.UnitY, scale);

    public Vector3 Ahead => new(Facing.X, 0, Facing.Y);

    /// <summary>The frame in which a layer's pieces move.</summary>
    public Stance In(EffectLayer layer) => new(
        layer.LiesOnGround ? Place with { Y = 0 } : Place,
        layer.Steady ? Vector2.UnitY : Facing,
        Scale, Rise);

    public Vector3 ToWorld(Vector3 local) => Place + Turned(local) * Scale;

    /// <summary>A local direction in world space.</summary>
    public Vector3 Turned(Vector3 local) => new(
        Facing.X * local.Z - Facing.Y * local.X,
        local.Y,
        Facing.Y * local.Z + Facing.X * local.X);

    /// <summary>Turns and mirrors a model, which has its left at +x, into the world.</summary>
    public Matrix4x4 Turning => new(
        -Facing.Y, 0, Facing.X, 0,
        0, 1, 0, 0,
        Facing.X, 0, Facing.Y, 0,
        0, 0, 0, 1);

    // The transform is a reflection, so it is its own inverse.
    public Vector3 ToLocal(Vector3 world) => Turned((world - Place) / Scale);
}
