/*
 * Derives the towers' actions from the shared UnitActions by copying them with changes, and
 * gathers them into two sets that differ only in the death action.
 */
using Tidehold.Engine.Timelines;

namespace Tidehold.Game.Simulation;

/// <summary>What towers do: they never walk, and a Nexus has a long death animation.</summary>
public static class TowerActions
{
    /// <summary>
    /// Equals the 4 seconds of charge plus the 1 second of burst in NexusDestroyVfx.
    /// </summary>
    const float SecondsOfFall = 5;

    static readonly ActionState
        shoot = UnitActions.Attack with { Behaviours = [nameof(LivingEntityAttackState), nameof(TowerVFXDisplayer)] },
        collapse = UnitActions.Dead with { Behaviours = [.. UnitActions.Dead.Behaviours, nameof(TowerFallDisplayer)] },
        fall = UnitActions.Dead with
        {
            Length = SecondsOfFall,
            Moments = new()
            {
                [nameof(NexusDestroyVfx.ChargeNexusVfx)] = 0,
                [nameof(NexusDestroyVfx.OrbNexusVfx)] = 0,
                [nameof(NexusDestroyVfx.DestroyOrbNexusVfx)] = 0.8f,
                [nameof(NexusDestroyVfx.DestroyFloorNexusVfx)] = 0.8f,
            },
        };

    /// <summary>
    /// Static fields initialize in textual order, so both sets must stay below the states that they
    /// list.
    /// </summary>
    public static readonly ActionSet Tower = new([collapse, UnitActions.Dazed, shoot, UnitActions.Idle]);
    public static readonly ActionSet Nexus = new([fall, UnitActions.Dazed, shoot, UnitActions.Idle]);
}
