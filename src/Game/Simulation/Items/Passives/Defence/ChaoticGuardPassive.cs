/*
 * Keeps a recovery going in pieces of 40 ticks. The timer starts the first after 100 ticks without
 * damage taken, and UpdateBuff starts another once the last is no longer held. Damage stops the
 * recovery and its aura.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Heals the hero for as long as nothing hurts him.</summary>
sealed class ChaoticGuardPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    QuietTimer quiet = null!;
    Aura aura = null!;
    RecoveryHpBuff? recoveryHpBuff;

    public override void UpdateBuff()
    {
        // Null means that no recovery has begun yet; the first is left to the timer.
        if (quiet.isActive && recoveryHpBuff is { IsHeld: false }) OnHealingActive();
    }

    protected override void Begin()
    {
        quiet = new QuietTimer(this, BuffID_ChaoticGuard_NoHitTimerBuff, ticks: 100, OnHealingActive);
        Portrait.OpenCountdown(quiet);
        aura = Aura.OnBody(this, chaoticGuardVfxPrefabPath);
        Listen(Hero.onGetDamageCallback, OnResetTimer);
    }

    void OnHealingActive()
    {
        aura.IsOn = true;
        recoveryHpBuff = AddCompanion(new RecoveryHpBuff(
            BuffID_ChaoticGuard_RecoveryHpBuff, Hero, duration: 40, healingPerSec: 0, healingPercentPerSec: 1, timeSecToHealing: 2, isShowNotic: false));
    }

    void OnResetTimer(LivingEntity attacker, float damage, DamageType type)
    {
        // With the timer restarted, UpdateBuff won't renew the recovery that is ended next.
        quiet.Restart();
        recoveryHpBuff?.OnBuffExpire();
        aura.IsOn = false;
    }
}
