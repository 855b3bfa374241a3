namespace Tidehold.Game.Simulation;

/// <summary>The layers of the ground on which queries look for bodies.</summary>
public static class Layers
{
    /// <summary>Bodies of units.</summary>
    public const int LivingEntity = 1;

    /// <summary>What stops a dash or a knockback.</summary>
    public const int UnWalkable = 2;
}
