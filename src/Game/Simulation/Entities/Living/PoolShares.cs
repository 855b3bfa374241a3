namespace Tidehold.Game.Simulation;

/// <summary>How full health and mana are, 0 to 1, and of how much: the shares are kept while the maxima change.</summary>
public readonly record struct PoolShares(float Health, float Mana, float MaxHealth, float MaxMana);
