namespace Tidehold.Engine.Effects;

/// <summary>An attractor for particles. They keep their speed and steer towards the target.</summary>
/// <param name="Reach">A particle this near to the aim has arrived.</param>
/// <param name="LastLife">How long a particle lives on at most once it arrived.</param>
public readonly record struct EffectPull(Vector3 Aim, float Strength = 1, float Reach = 1, float LastLife = 0.3f);
