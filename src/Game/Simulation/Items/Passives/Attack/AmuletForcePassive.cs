/*
 * Adds two effects to the hero's attacks through the callbacks set up in ListenToAttacks. While
 * the window after a skill is open, OnChangeVarible raises the damage, and OnAfterAttack then
 * closes the window. The speed buff in OnDealNormalDamage doesn't depend on the window.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a skill the next attack is half as strong again. Every attack that hits speeds the hero up.</summary>
sealed class AmuletForcePassive(int id, HeroBase hero) : SkillWindowPassive(id, hero, cooldownTicks: 40, amuletForceVfxPrefabPath)
{
    protected override DurationBuff NewWindow() => new(BuffID_AmuletForce_NoHit, Hero, duration: 60, removeWhenDead: false);

    protected override void ListenToAttacks()
    {
        Listen(Hero.onDealNormalDamageCallback, OnDealNormalDamage);
        Listen(Hero.onChangeVaribleBeforeCalDamageCallback, OnChangeVarible);
        Listen(Hero.onAfterDealNormalDamageCallback, OnAfterAttack);
    }

    void OnDealNormalDamage(List<LivingEntity> targets, DamageType type)
    {
        if (targets.Count > 0) Hero.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_AmuletForce_MoveSpeed, Hero, 10, duration: 40));
    }

    void OnChangeVarible(LivingEntity target, DamageType type)
    {
        // Multiplies what is there, so earlier changes to additionPercent are kept: 1.2 becomes
        // 1.8.
        if (IsArmed && type.IsPhysicalAttack) Hero.additionPercent *= 1.5f;
    }

    void OnAfterAttack(List<LivingEntity> targets, DamageType type)
    {
        // An attack that strikes nobody leaves the window open for the next one.
        if (targets.Count > 0) CloseWindow();
    }
}
