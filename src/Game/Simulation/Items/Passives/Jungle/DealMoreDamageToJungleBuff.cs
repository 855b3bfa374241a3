namespace Tidehold.Game.Simulation.Passives;

/// <summary>What all jungle items share: more damage to monsters, and more experience from those that the hero kills.</summary>
sealed class DealMoreDamageToJungleBuff(int id, HeroBase hero) : ItemPassive(id, hero)
{
    const float DamageFactor = 1.21f, ExperienceShare = 0.2f;

    /// <summary>Waits for the death of the monster that the hero hit last.</summary>
    readonly Subscriptions watch = new();
    LivingEntity? currentNeutalMinion;

    protected override void Begin() => Listen(Hero.onCalBeforeDealDamageCallback, DealMoreDamageToNeutral);

    protected override void End() => watch.Clear();

    void DealMoreDamageToNeutral(LivingEntity target, float damage, DamageType type)
    {
        if (target.fraction != Fraction.Neutral) return;
        Hero.damageDeal *= DamageFactor;
        if (target == currentNeutalMinion) return;
        currentNeutalMinion = target;
        watch.Clear();
        watch.Add(target.onKilledCallback, GainMoreExpWhenKillNeutral);
    }

    void GainMoreExpWhenKillNeutral(LivingEntity killer)
    {
        if (killer == Hero) Hero.GainExp(currentNeutalMinion!.expOnKilled * ExperienceShare);
    }
}
