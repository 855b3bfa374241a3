namespace Tidehold.Game.Simulation;

/// <summary>How full health and mana are, 0 to 1: kept while what defines their maxima changes.</summary>
public readonly record struct PoolShares(float Health, float Mana);
