namespace Tidehold.Game.Simulation;

/// <summary>The marksman: keeps his distance, loads his shots, and burns a line through a fight.</summary>
public sealed class Derade : HeroBase
{
    public Template attackEntityUpgradePrefabs => shots[nameof(attackEntityUpgradePrefabs)];
}
