using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Its owner wades: the faster it moves, the more often it splashes.</summary>
public sealed class OnWaterBuff(int id, LivingEntity owner, int duration) : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    /// <summary>Units that a hero wades from one splash to the next.</summary>
    const float WayToSplash = 2.75f;
    const float SlowestStep = 0.05f;

    /// <summary>Ticks until the next splash, and between two of them.</summary>
    public int waterCooldownTick, waterCooldownMax;

    public override void UpdateBuff()
    {
        base.UpdateBuff();
        if (!IsHeld) return;
        var step = ((HeroBase)owner).velocityCustom.Length();
        if (step <= SlowestStep)
        {
            waterCooldownTick = waterCooldownMax;
            return;
        }
        waterCooldownMax = (int)MathF.Round(WayToSplash / step);
        if (waterCooldownTick > 0)
        {
            waterCooldownTick--;
            return;
        }
        if (owner.IsInvisibility) return;
        owner.Player?.TargetSendHeroSpawnVfx(null, waterWalkPrefabPath, owner.Object, time: 1, hasToSetNullParent: true, isTrackingVfx: false);
        waterCooldownTick = waterCooldownMax;
    }
}
