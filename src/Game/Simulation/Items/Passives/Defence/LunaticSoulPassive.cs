/*
 * Deals magical damage to foes within a radius of 6, with no cooldown between bursts.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Answers a heavy skill hit with a burst around the hero.</summary>
sealed class LunaticSoulPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onGetDamageCallback, OnGetDamage);

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // Measured against current health, not the maximum: at 1000 health, the hit must exceed
        // 50.
        if (!type.IsSkill || Hero.IsDead || Hero.Health * 0.05 >= damage) return;
        foreach (var foe in FoesWithin(radius: 6, isAoe: true)) Hero.DealMagical(foe, percent: 0, 180 + 30 * Level, DamageType.Overtime_Magical_Damage);
        Flash(lunaticSoulVfxPrefabPath, Hero, seconds: 2);
    }
}
