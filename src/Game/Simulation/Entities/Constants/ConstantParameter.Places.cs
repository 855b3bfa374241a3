namespace Tidehold.Game.Simulation;

/// <summary>Where and how large something is shown on an object.</summary>
public static partial class ConstantParameter
{
    /// <summary>From an object's feet to the point where shots, bars and effects aim.</summary>
    public static Vector3 WorldOffsetUI(SceneObject t) => new(0, t.Get<LivingEntity>()?.AimHeight ?? 0, 0);

    public static Vector3 WorldScaleOffsetUI(SceneObject t) => new(t.Get<LivingEntity>()?.EffectScale ?? 1);
}
