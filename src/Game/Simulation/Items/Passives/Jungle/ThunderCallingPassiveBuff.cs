using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>The spell slows its target and speeds the hero up.</summary>
sealed class ThunderCallingPassiveBuff(int id, HeroBase hero) : CallingPassiveBuff(id, hero, BuffID_ThunderCallingBuff)
{
    const int Ticks = 40;

    public override void OnUse(LivingEntity target)
    {
        target.AddUniqueBuff(new MoveSpeedBuff(BuffID_ThunderCallingBuff_SlowDebuff, target, 0, -40, Ticks));
        owner.onAssignAbnormalStatusCallback.Invoke(target, AbnormalStatusType.Slow);
        owner.AddUniqueBuff(new MoveSpeedBuff(BuffID_ThunderCallingBuff_MoveSpeedUpBuff, owner, 0, 20, Ticks));
    }
}
