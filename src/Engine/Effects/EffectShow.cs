namespace Tidehold.Engine.Effects;

/// <summary>How the gallery shows an effect: on which unit, in which pose, at which moments, how much ground around it.</summary>
public sealed record EffectShow(string Unit, bool OnThatUnit, string Pose, float[] Moments, float View);
