/*
 * Listens to its holder's normal attacks and puts a burn on what they hit; the base class does the
 * greeting, the portrait and the handover to a killer.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>The red golem's reward: normal attacks set everything but towers on fire.</summary>
public class RedBuff(LivingEntity owner, int duration) : JungleRewardBuff(BuffID_Red, owner, duration)
{
    protected override string Greeting => "Gain Red Buff";
    protected override string EffectName => redBuffVfxPrefabPath;

    public void OnDealDamage(List<LivingEntity> targets, DamageType type)
    {
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            // Targets that are gone or fallen are passed over, and so are towers, which therefore
            // never burn from this buff.
            if (!target.IsLive() || target.HasFallen || target.Object.Tag == Tags.Tower) continue;
            target.AddUniqueBuff(new BurnDebuff(BuffID_Red_BurnDebuff, target, owner, duration: 20, damagePerSec: 0, damagePercentBaseOnHpPerSec: 1));
            target.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Red_SpeedDownDebuff, target, percent: 20, duration: 1));
        }
    }

    /// <summary>
    /// The base call must stay: it subscribes the handover on death and shows the buff to the
    /// player. Without it only the burning would work.
    /// </summary>
    protected override void Begin()
    {
        Listen(owner.onDealNormalDamageCallback, OnDealDamage);
        base.Begin();
    }

    protected override JungleRewardBuff ForKiller(LivingEntity killer, int duration) => new RedBuff(killer, duration);
    protected override void Show(PlayerControllerTidehold player) => player.RpcCreateRedBuffVFX();
}
