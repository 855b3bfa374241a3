namespace Tidehold.Game.Simulation;

/// <summary>The numbers of an area attack; times are ticks.</summary>
public sealed record BlowKind(int DelayDestroyTick, int DelayDamageTick = 0, float PreComputeRadius = 4)
{
    /// <summary>The effect on the ground for as long as it is there.</summary>
    public string? Effect { get; init; }

    /// <summary>The effect on each unit that it strikes.</summary>
    public string? Hit { get; init; }
}
