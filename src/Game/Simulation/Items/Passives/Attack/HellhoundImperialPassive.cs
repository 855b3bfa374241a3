/*
 * Raises the pending damage by 30% against a receiver under half health: 200 becomes 260.
 */
namespace Tidehold.Game.Simulation.Passives;

/// <summary>Foes below half their health take more damage.</summary>
sealed class HellhoundImperialPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onCalBeforeDealDamageCallback, OnCalDamage);

    void OnCalDamage(LivingEntity receiver, float damage, DamageType type)
    {
        // Strictly below, so a foe at exactly half takes plain damage.
        if (HitRule.IsReported(type) && receiver.GetHealthPercent() < 0.5f) Hero.damageDeal = damage * 1.3f;
    }
}
