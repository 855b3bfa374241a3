using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A critical attack shortens the stuns and slows that follow it.</summary>
sealed class HeartbreakerPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealDamageCallback, OnDealDamage);

    void OnDealDamage(LivingEntity target, float damage, DamageType type)
    {
        if (type.IsCritical) Hero.AddUniqueBuff(new ResistanceBuff(BuffID_Heartbreaker_ResistanceBuff, Hero, 80, duration: 20));
    }
}
