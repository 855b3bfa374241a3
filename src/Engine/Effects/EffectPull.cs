namespace Tidehold.Engine.Effects;

/// <summary>What draws flying pieces off their way. They keep their speed and bend onto the aim before they end.</summary>
/// <param name="Reach">A piece this near to the aim has arrived.</param>
/// <param name="LastLife">How long a piece lives on at most once it arrived.</param>
public readonly record struct EffectPull(Vector3 Aim, float Strength = 1, float Reach = 1, float LastLife = 0.3f);
