/*
 * Grants a speed bonus once its owner has gone QuietTicks without fighting. Begin starts a
 * NoHitTimerBuff as companion and listens to it and to the owner. When the timer becomes active,
 * OnActive adds the speed; taking damage, dealing normal damage or using a skill leads to
 * InterruptSource, which takes the speed away and starts the wait again.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The small dragon's reward: its owner walks faster while he stays out of fights.</summary>
public sealed class SmallDragonBuff(LivingEntity owner, int duration) : DurationBuff(BuffID_SmallDragon, owner, duration, removeWhenDead: false)
{
    const int QuietTicks = 40;
    const float SpeedPercent = 20;

    /// <summary>
    /// Set in Begin, before the listeners that lead to InterruptSource are added.
    /// </summary>
    NoHitTimerBuff noHitBuff = null!;

    protected override void Begin()
    {
        noHitBuff = AddCompanion(new NoHitTimerBuff(BuffID_SmallDragonNoHit, owner, QuietTicks));
        Listen(noHitBuff.onActiveCallback, OnActive);
        Listen(owner.onGetDamageCallback, (_, _, _) => InterruptSource());
        Listen(owner.onDealNormalDamageCallback, (_, _) => InterruptSource());
        Listen(owner.onUseSkillCallBack, (_, _, _) => InterruptSource());
        owner.Player?.TargetSendAddBuffMiniportrait(
            null, buffID, isStackBuff: false, isCountdownBuff: true, isActiveAfterCooldown: false, isActive: false, QuietTicks);
    }

    protected override void End() => owner.Player?.TargetSendRemoveBuffMiniportrait(null, buffID);

    void OnActive()
    {
        // Endless, because InterruptSource ends it by its id and not by time.
        AddCompanion(MoveSpeedBuff.ByPercent(BuffID_SmallDragon_MoveSpeed, owner, SpeedPercent, Endless));
        owner.Player?.TargetSendBuffMiniportraitIsActive(null, buffID, isActive: true);
    }

    void InterruptSource()
    {
        noHitBuff.ResetTimer();
        owner.RemoveBuff(BuffID_SmallDragon_MoveSpeed);
        owner.Player?.TargetSendCountdownTimerBuffMiniPortait(null, buffID, QuietTicks);
    }
}
