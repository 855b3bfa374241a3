namespace Tidehold.Game.Simulation;

/// <summary>The tower's name on the minimap.</summary>
public partial class Tower
{
    string? minimapName;

    /// <summary>Side, lane and tier in one word, as "BlueMidTowerTier2"; null for what the minimap doesn't show.</summary>
    public virtual string? MinimapName => minimapName ??= $"{MinimapSide}{laneParent?.laneType.Word()}{TierWord}";

    protected string MinimapSide => fraction == Fraction.Red ? "Red" : "Blue";

    /// <summary>The tiers are known by their health, as the tower was built.</summary>
    string TierWord => originalStats[StatsType.maxHealth] switch
    {
        6000 => "TowerTier1",
        7000 => "TowerTier2",
        9000 => "TowerTier3",
        _ => "",
    };
}
