using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Pierces armour, and foes with more health than the hero take more damage.</summary>
sealed class PiercingDartPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin()
    {
        AddCompanion(new PhysicalDefensePiercingBuff(BuffID_PiercingDart_PhysicalDefPiercing, Hero, 0, 45, Permanent));
        Listen(Hero.onCalBeforeDealDamageCallback, OnCalDamage);
    }

    void OnCalDamage(LivingEntity receiver, float damage, DamageType type)
    {
        if (Hero.Health < receiver.Health) Hero.damageDeal = damage * 1.2f;
    }
}
