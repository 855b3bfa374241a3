namespace Tidehold.Game.Simulation;

/// <summary>The numbers of a projectile, and how it looks.</summary>
/// <param name="DelayDestroy">Seconds between the hit and its damage.</param>
public sealed record ShotKind(float Speed, float DelayDestroy)
{
    /// <summary>The effect that flies, and the one where it strikes.</summary>
    public string? Effect { get; init; }
    public string? Hit { get; init; }
}
