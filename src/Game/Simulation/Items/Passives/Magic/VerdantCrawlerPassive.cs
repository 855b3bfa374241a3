/*
 * Switches the hero's attack type to magical while the item is held, and adds a magical hit on
 * each target of an attack. Begin and End must stay paired, because the type is set on the hero
 * himself and outlives this buff unless End sets it back.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Turns the hero's attacks into magical hits, each of which shortens stuns and slows on him.</summary>
sealed class VerdantCrawlerPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin()
    {
        AddCompanion(new MagicalDefensePiercingBuff(BuffID_VerdantCrawler_MagicalDefensePiercingBuff, Hero, 50, 0, Permanent));
        Hero.attackDamageType = AttackDamageType.Magical;
        Listen(Hero.onDealNormalDamageCallback, OnAttack);
    }

    protected override void End() => Hero.attackDamageType = AttackDamageType.Physical;

    void OnAttack(List<LivingEntity> targets, DamageType type)
    {
        // Attacks without a target give no resistance. While skill2 replaces the attack, the extra
        // hits stay out too.
        if (targets.Count == 0 || !type.IsAttack || Hero.skill2.ReplacesAttack) return;
        // Given once per attack, however many targets it hits, for 30 ticks, a second and a half.
        Hero.AddUniqueBuff(new ResistanceBuff(BuffID_VerdantCrawler_ResistanceBuff, Hero, 50, duration: 30));
        foreach (var target in targets) Hero.DealMagical(target, percent: 80, flat: 0, DamageType.Normal_Magical_Damage);
        Hero.isCalDamage = true;
    }
}
