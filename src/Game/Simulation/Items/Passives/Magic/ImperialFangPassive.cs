/*
 * Puts a burn on living targets that the hero's skills damage.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Skills set foes on fire.</summary>
sealed class ImperialFangPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealDamageCallback, OnDealDamage);

    void OnDealDamage(LivingEntity target, float damage, DamageType type)
    {
        // The hit behind this callback may have killed the target, hence the check. The burn takes
        // 1 percent a second for 60 ticks, about 3 percent in all.
        if (type.IsSkill && !target.IsDead)
            target.AddUniqueBuff(new BurnDebuff(BuffID_ImperialFang_BurnDebuff, target, Hero, duration: 60, damagePerSec: 0, damagePercentBaseOnHpPerSec: 1));
    }
}
