namespace Tidehold.Game.Simulation;

/// <summary>The tower's name on the minimap.</summary>
public partial class Tower
{
    string? minimapName;

    /// <summary>Side, lane and kind in one word, as "BlueMidTowerTier2"; null for what the minimap doesn't show.</summary>
    public virtual string? MinimapName => minimapName ??= $"{MinimapSide}{laneParent?.laneType.Word()}{GetDatabaseStatsName()}";

    protected string MinimapSide => fraction == Fraction.Red ? "Red" : "Blue";
}
