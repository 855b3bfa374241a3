/*
 * Damage dealt while the cooldown is ready arms the recovery, and 40 quiet ticks then start it.
 * The recovery lasts 100 ticks and is handed to the cooldown together with its aura.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Heals the hero once he has dealt damage and then stayed out of the fight.</summary>
sealed class OniburasPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    ItemCooldown cooldown = null!;
    QuietTimer quiet = null!;
    Aura aura = null!;
    bool hasFought;

    protected override void Begin()
    {
        Portrait.Open();
        cooldown = new ItemCooldown(this, ticks: 300);
        quiet = new QuietTimer(this, BuffID_Oniburas_NoHitTimerBuff, ticks: 40, OnQuiet);
        aura = Aura.OnBody(this, oniburaVfxPrefabPath);
        Listen(Hero.onDealDamageCallback, OnDealDamage);
        // Damage taken puts the recovery off but can't arm it, since only OnDealDamage sets
        // hasFought.
        Listen(Hero.onGetDamageCallback, (_, _, _) => quiet.Restart());
    }

    void OnDealDamage(LivingEntity target, float damage, DamageType type)
    {
        if (!cooldown.IsReady) return;
        hasFought = true;
        quiet.Restart();
    }

    void OnQuiet()
    {
        if (hasFought && cooldown.IsReady) cooldown.StartAfter(RecoveryHpBuff.OnePercentASecond(BuffID_Oniburas_HPRegenBuff, Hero, duration: 100), aura);
        // Cleared even when nothing was started, so the next recovery needs new damage dealt.
        hasFought = false;
    }
}
