/*
 * Begin puts the owner to sleep and listens for damage; a blow or the end of the countdown leads
 * to End, which wakes it.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Puts its owner to sleep until the first blow.</summary>
public class SleepDebuff(int id, LivingEntity owner, int duration) : ControlDebuff(id, owner, duration, AbnormalStatusType.Sleep)
{
    public const float AnimationSpeed = 0.25f;

    protected override int BlockTicks => durationTick;

    public void OnGetDamage(LivingEntity lv, float damage, DamageType damageType) => OnBuffExpire();

    protected override void Begin()
    {
        Listen(owner.onGetDamageCallback, OnGetDamage);
        // A tower gets neither flag nor pose, but it shows the effect and a blow still ends the
        // buff.
        if (owner.Object.Tag != Tags.Tower)
        {
            owner.isSleeping = true;
            owner.SetStunPose(isDazed: true, AnimationSpeed);
        }
        BlockPlayer();
        owner.netController?.RpcLivingEntitySpawnVfx(axoltSleepVfxPrefabPath, owner.Object, time: 0, hasToSetNullParent: false);
    }

    protected override void End()
    {
        owner.isSleeping = false;
        owner.SetStunPose(isDazed: false, speed: 1);
        owner.netController?.RpcDestroyVfx(axoltSleepVfxPrefabPath);
        // The buff has already left appliedBuff, so this sends the longest block among the owner's
        // other control, or 0.
        BlockPlayer();
    }
}
