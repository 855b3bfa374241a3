/*
 * Damage taken while the cooldown is idle starts a recovery of 100 ticks.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>A hit starts a long recovery.</summary>
sealed class PadosiumSeedPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;
    Aura aura = null!;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 1000);
        aura = Aura.OnBody(this, padosiumSeedVfxPrefabPath);
        Listen(Hero.onGetDamageCallback, OnGetDamage);
    }

    void OnGetDamage(LivingEntity attacker, float damage, DamageType type)
    {
        // One call hands over both the recovery and the aura, so neither is started separately
        // here; hits at other times do nothing.
        if (cooldown.IsIdle) cooldown.StartAfter(RecoveryHpBuff.OnePercentASecond(BuffID_Padosium_HpRegenBuff, Hero, duration: 100), aura);
    }
}
