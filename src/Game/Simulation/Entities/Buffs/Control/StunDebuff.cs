/*
 * Begin sets isStunning, shortens the duration and only then tells the clients, so they get the
 * shortened time. End clears the flag and the pose and takes the effects away. Towers have their
 * own status message and skip the player's part of Begin.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Holds its owner still. Resistance shortens it.</summary>
public class StunDebuff(int id, LivingEntity owner, int duration) : ControlDebuff(id, owner, duration, AbnormalStatusType.Stun)
{
    protected override int BlockTicks => owner.isStunning ? durationTick : 0;

    protected override void Begin()
    {
        // Such an owner keeps the buff for its unshortened time, but this buff does not stun it.
        if (owner.Object.Tag == Tags.BigMinion || owner.IsFrozen) return;
        owner.isStunning = true;
        // With 25 resistance, 40 ticks become 40 * 75 / 100 = 30; fractions are cut off.
        ScaleByResistance();
        owner.ClearAttackTick();
        if (owner.IsDead)
        {
            // Runs End at once, which clears the flag set above.
            OnBuffExpire();
            return;
        }
        owner.SetStunPose(isDazed: true, speed: 1);
        if (owner is Tower)
        {
            owner.netController?.RpcSendTowerStunStatus(true);
            return;
        }
        owner.netController?.RpcStunVFX();
        BlockPlayer();
        owner.Player?.RpcGetStunDuration(duration, durationTick);
        owner.Player?.RpcSendStunStatus(true);
    }

    protected override void End()
    {
        owner.isStunning = false;
        // An owner that still sleeps goes on at the slow speed of sleep.
        owner.SetStunPose(isDazed: false, owner.isSleeping ? SleepDebuff.AnimationSpeed : null);
        owner.Player?.RpcSendStunStatus(false);
        owner.Player?.RpcGetStunDuration(0, 0);
        BlockPlayer();
        if (owner.IsDead || owner.netController is not { } unit) return;
        unit.RpcDestroyVfx(ConstantParameter.stunVfxPrefabPath);
        if (owner is not Tower) return;
        unit.RpcDestroyVfx(ConstantParameter.towerStunBlueVfxPrefabPath);
        unit.RpcDestroyVfx(ConstantParameter.towerStunRedVfxPrefabPath);
        unit.RpcSendTowerStunStatus(false);
    }
}
