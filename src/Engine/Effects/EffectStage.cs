namespace Tidehold.Engine.Effects;

/// <summary>A peer's way to whatever plays its effects; without a window there is nobody.</summary>
public sealed class EffectStage
{
    public IEffectPlayer? Player { get; set; }
}
