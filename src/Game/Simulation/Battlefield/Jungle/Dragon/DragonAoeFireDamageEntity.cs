namespace Tidehold.Game.Simulation;

/// <summary>The mark of the Dragon's fire attack.</summary>
public sealed class DragonAoeFireDamageEntity : DamageEntity;
