namespace Tidehold.Game.Simulation;

/// <summary>Marks the place on a unit where blows are seen to land.</summary>
public sealed class SetHitVFXPos : Component;
