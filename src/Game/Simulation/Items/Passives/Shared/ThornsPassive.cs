/*
 * Answers a hit on a living hero by cutting the attacker's healing and dealing back the damage
 * times the share.
 */
namespace Tidehold.Game.Simulation.Passives;

/// <summary>Returns a fraction of every hit and cuts the attacker's healing.</summary>
abstract class ThornsPassive(int id, HeroBase hero, float share, HealingCut cut) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onGetDamageCallback, OnGetDamage);

    protected virtual void ShowOn(LivingEntity attacker) { }

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // Reflected damage is not reflected again, or two heroes with thorns would answer each
        // other endlessly.
        if (type == DamageType.Reflect_Damage || Hero.IsDead) return;
        cut.ApplyTo(attacker);
        Hero.DealPhysical(attacker, percent: 0, damage * share, DamageType.Reflect_Damage);
        ShowOn(attacker);
    }
}
