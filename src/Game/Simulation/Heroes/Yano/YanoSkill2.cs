/*
 * Carries out Yano's strike on one target in a fixed order: the hit, then the cut in defence, then
 * the warp past the target and a turn back towards it. OnUse drives all of it and does nothing
 * without a main target. Relocate does the warp with its slash animation, and takes the entity and
 * the place as arguments.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Behind You: strikes the main target, breaks its armour and puts Yano behind it.</summary>
public sealed class YanoSkill2(Yano yano) : BaseSkill(yano, SkillType.Skill2, SkillTargetType.SingleTarget), IRelocator
{
    [FromContent] public float rawDamage, percentDamage, defReduce, relocateRange;
    [FromContent] public int defReduceDuration;

    public override void OnUse(Vector3 indicator)
    {
        if (MainTarget is not { } target) return;
        OnUse(target.Object);
        targets.Clear();
        yano.ShowEffect(yanoSkill2StartVfxPrefabPath, seconds: 1, isLeftBehind: true);
        Player?.RpcHeroSpawnVfxOnHitPos(yanoSkill2LineVfxPrefabPath, yano.Object, time: 1, hasToSetNullParent: false, isTrackingVfx: false);
        Player?.RpcYanoSkill2ShadowVfx(yano.Object, target.Object, skillRadius);
        // Before the hit: a kill readies the skill again.
        isActive = false;
        HitPhysically(target, percentDamage, rawDamage);
        // Added after the hit, so the lowered defence counts for later damage and not for this
        // strike.
        target.AddUniqueBuff(new PhysicalDefenseBuff(BuffID_Yano_Skill2_DefReduceDebuff, target, defReduce, 0, defReduceDuration));
        // Forward is read before the warp: with the target 3 ahead and relocateRange 2, he lands 5
        // from where he stood.
        if (!yano.HasFallen) Relocate(yano, target.Object.Position + yano.Object.Forward * relocateRange);
        // Measured from the new position, so it turns him back towards the target.
        yano.Face(target.Object.Position - yano.Object.Position);
        ShowEffectAt(yanoSkill2HitVfxPrefabPath, target.Object.Position, seconds: 1);
        ReportHits();
    }

    public void Relocate(LivingEntity lv, Vector3 newPos)
    {
        lv.Warp(newPos);
        lv.anim?.Fire(ActionNames.Skill2Slash);
        yano.ShowEffect(yanoSkill2FinalVfxPrefabPath, seconds: 1);
    }
}
