namespace Tidehold.Game.Ui.Match;

/// <summary>All bars of a peer that are switched on, for whoever draws them.</summary>
public sealed class ShownBars
{
    public List<UILivingEntity> All { get; } = [];
}
