/*
 * Damage taken while the cooldown is ready starts a recovery of 60 ticks.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A hit starts a short recovery.</summary>
sealed class HornOfRegenerationPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;

    protected override void Begin()
    {
        Portrait.Open(isLitWhenReady: true);
        cooldown = new ItemCooldown(this, ticks: 800);
        Listen(Hero.onGetDamageCallback, OnGetDamage);
    }

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // Hits during the cooldown are ignored and don't prolong it.
        if (!cooldown.IsReady) return;
        Hero.AddUniqueBuff(RecoveryHpBuff.OnePercentASecond(BuffID_HornofRegenerationHealRegen, Hero, duration: 60));
        // Started along with the recovery, so the two run side by side.
        cooldown.Start();
    }
}
