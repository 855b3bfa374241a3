/*
 * Listens to the damage the hero deals and slows the target by 30 percent for a second when a
 * skill caused it.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation.Passives;

/// <summary>Skills slow whom they hurt.</summary>
sealed class IcicleSpearPassive(int id, HeroBase hero) : ItemPassive(id, hero)
{
    protected override void Begin() => Listen(Hero.onDealDamageCallback, OnDealDamage);

    void OnDealDamage(LivingEntity target, float damage, DamageType type)
    {
        if (!type.IsSkill) return;
        target.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_IcicleSpear_SlowDebuff, target, -30, duration: 20));
        // The effect's one second matches the slow's 20 ticks. A target without a netController is
        // slowed but shows nothing.
        target.netController?.RpcLivingEntitySpawnTrackingVfx(icicleSpearVfxPrefabPath, target.Object, time: 1, hasToSetNullParent: false);
    }
}
