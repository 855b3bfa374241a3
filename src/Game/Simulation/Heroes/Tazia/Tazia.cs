using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The axe fighter: her swings build up to a heavy one, shield her, and open the way for her leap.</summary>
public sealed class Tazia : HeroBase
{
    const float LungeRange = 1, LungeSeconds = 0.1f;

    public bool IsEmpowered => Holds(BuffID_Tazia_Skill1DamageBuff);

    /// <summary>A short step after a target that is not right before her.</summary>
    internal void Lunge(LivingEntity target)
    {
        if (DistanceTo(target) > LungeRange)
            StartStepWarp(Object.Position, Object.Position + Object.Forward * LungeRange, LungeSeconds);
    }
}
