namespace Tidehold.Engine.Effects;

/// <summary>Holds the peer's effect player, which is null without a window.</summary>
public sealed class EffectStage
{
    public IEffectPlayer? Player { get; set; }
}
