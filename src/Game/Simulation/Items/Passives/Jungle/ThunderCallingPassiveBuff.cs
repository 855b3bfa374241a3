/*
 * Makes one cast of the jungle spell open a gap, with a 40 percent slow on the target and 20
 * percent more speed for the owner.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The spell slows its target and speeds the hero up.</summary>
sealed class ThunderCallingPassiveBuff(int id, HeroBase hero) : CallingPassiveBuff(id, hero, BuffID_ThunderCallingBuff)
{
    /// <summary>
    /// Both buffs take this one length, two seconds, so they run out together.
    /// </summary>
    const int Ticks = 40;

    public override void OnUse(LivingEntity target)
    {
        owner.Hinder(MoveSpeedBuff.ByPercent(BuffID_ThunderCallingBuff_SlowDebuff, target, -40, Ticks));
        owner.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_ThunderCallingBuff_MoveSpeedUpBuff, owner, 20, Ticks));
    }
}
