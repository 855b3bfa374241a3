namespace Tidehold.Game.Simulation;

/// <summary>The numbers of a projectile.</summary>
/// <param name="DelayDestroy">Seconds between the hit and its damage.</param>
public sealed record ShotKind(float Speed, float DelayDestroy);
