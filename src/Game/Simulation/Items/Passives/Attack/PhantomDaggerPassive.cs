/*
 * Gives 10% move speed for 30 ticks when a normal attack reports at least one target.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Each attack that hits speeds the hero up.</summary>
sealed class PhantomDaggerPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const int Ticks = 30;

    protected override void Begin() => Listen(Hero.onDealNormalDamageCallback, OnAttackToGainBuff);

    void OnAttackToGainBuff(List<LivingEntity> targets, DamageType type)
    {
        if (targets.Count == 0) return;
        AddCompanion(MoveSpeedBuff.ByPercent(BuffID_PhantomDaggerMoveSpeed, Hero, 10, Ticks));
        // Derived from the buff's own length, so a change to Ticks keeps the effect in step.
        Player?.RpcSpeedVFX(Ticks / TickRate);
    }
}
