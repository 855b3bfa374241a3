/*
 * Builds on the base class's window: an attack that hits something while it is open deals magical
 * damage to each target, and spending the window starts the cooldown.
 */
namespace Tidehold.Game.Simulation.Passives;

/// <summary>After a skill, the next attack deals the hero's magical damage instead of its own.</summary>
abstract class MagicStrikePassive(int id, HeroBase hero, int windowId, string handEffect) : SkillWindowPassive(id, hero, cooldownTicks: 40, handEffect)
{
    protected override DurationBuff NewWindow() => new(windowId, Hero, duration: 80, removeWhenDead: false);

    protected override void ListenToAttacks() => Listen(Hero.onDealNormalDamageFirstCallback, OnAttack);

    void OnAttack(List<LivingEntity> targets, DamageType type)
    {
        if (targets.Count == 0 || !IsArmed || Hero.isCalDamage) return;
        foreach (var target in targets) Hero.DealMagical(target, percent: 100, flat: 0, DamageType.Normal_Magical_Damage);
        // Marks the attack's damage as dealt, which the check above also reads, so a later handler
        // doesn't answer the same attack.
        Hero.isCalDamage = true;
        CloseWindow();
    }
}
