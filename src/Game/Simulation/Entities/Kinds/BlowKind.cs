namespace Tidehold.Game.Simulation;

/// <summary>The numbers of a blow that strikes a place; steps of 0.05 s.</summary>
public sealed record BlowKind(int DelayDestroyTick, int DelayDamageTick = 0, float PreComputeRadius = 4)
{
    /// <summary>The effect on each unit that it strikes.</summary>
    public string? Hit { get; init; }
}
