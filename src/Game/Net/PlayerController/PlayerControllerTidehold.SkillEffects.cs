/*
 * Shows and ends the effects of skills and items on the clients. Calls that name their effect
 * mostly go through ShowOn, which attaches it, detaches it if asked and sets how long it lasts;
 * the others have the hero wear an effect, or leave it at a place. DestroyVfx ends a named effect
 * again. Kept calls are replayed to returning players, so effects of fixed length subtract
 * CallAge, and a burst that is over isn't shown again. Without a hero nearly all of the calls do
 * nothing.
 */
using Tidehold.Engine.Effects;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Effects of skills and items. Some calls name the effect, others know theirs.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// The growth is added to the scale on each axis, once per HadesKnuckleVfx call; the speed is
    /// that of a shadow whose target is at full distance.
    /// </summary>
    const float SecondsAfterDeath = 1, HadesKnuckleGrowth = 0.05f, ShadowSpeed = 22.5f;

    /// <summary>
    /// The model's scale before its first growth, kept so that the boom can undo any number of
    /// them.
    /// </summary>
    Vector3? hadesKnuckleHeroScale;

    [Rpc(IsKept = true)]
    void DestroyVfx([Key] string vfxName) => hero?.EndEffects(vfxName);

    [Rpc(IsKept = true)]
    void DestroyAllVfxOnDeath()
    {
        // The second counts from the sending of the call: one that is applied 0.4 seconds late
        // waits only 0.6.
        if (hero is { } unit) Run(unit.EndEffectsAfter(SecondsAfterDeath - CallAge));
    }

    /// <summary>
    /// MakeRoomFor decides first whether the effect may be shown at all; a missing hero counts as a
    /// no.
    /// </summary>
    [Rpc(IsKept = true)]
    void HeroSpawnVfx([Key] string vfxName, [Key] SceneObject? owner, [Lifetime] float time, bool hasToSetNullParent, bool isTrackingVfx)
    {
        if (hero?.MakeRoomFor(vfxName) == true) ShowOn(owner, owner, vfxName, time, hasToSetNullParent, isTrackingVfx);
    }

    [Rpc(IsKept = true)]
    void HeroSpawnVfxOnHitPos([Key] string vfxName, [Key] SceneObject? owner, [Lifetime] float time, bool hasToSetNullParent, bool isTrackingVfx)
    {
        if (hero?.MakeRoomFor(vfxName) == true) ShowOn(hero.HitPlace, owner, vfxName, time, hasToSetNullParent, isTrackingVfx);
    }

    /// <summary>
    /// For one player only, and skipped if the hero already wears the effect. The owner argument is
    /// only the place here: the effect belongs to this controller's own hero.
    /// </summary>
    [Target]
    void SendHeroSpawnVfx(string vfxName, SceneObject? owner, float time, bool hasToSetNullParent, bool isTrackingVfx)
    {
        if (hero?.Wears(vfxName) == false) ShowOn(owner, Object, vfxName, time, hasToSetNullParent, isTrackingVfx);
    }

    /// <summary>At a place that the hero leaves.</summary>
    [Rpc(IsKept = true)]
    void HeroSpawnVfx([Key] string vfxName, Vector3 pos, [Lifetime] float time) => hero?.Leave(vfxName, pos, time);

    [Rpc(IsKept = true)]
    void HeroSpawnVfxOnWeapon([Key] string vfxName) => hero?.WearAt<SetWeaponPosVfx>(vfxName);

    [Rpc(IsKept = true)]
    void HeroSpawnVfxOnHand([Key] string vfxName) => hero?.WearAt<SetHandVfxPos>(vfxName);

    /// <summary>The effects in an object of the hero's are seen while the hero's side sees them.</summary>
    [Rpc]
    void InitailizeVfxSubscribersInChildren(SceneObject? vfxSubscribe) => vfxSubscribe?.BindEffectsTo(hero);

    // Items.

    [Rpc]
    void ImmortalScytheActiveVFX()
    {
        // The effect lasts two seconds, the mark on the model only one.
        if (hero is not { } unit) return;
        unit.Wear(immortalScytheActiveVfxPrefabPath, 2);
        Run(unit.MarkFor(ModelMarks.Immortal, 1));
    }

    [Rpc]
    void HeartOfUndyingVFX()
    {
        if (hero is not { } unit) return;
        unit.Wear(heartOfUndyingVfxPrefabPath, 1);
        unit.netController?.Mark(ModelMarks.Purified, isOn: false);
        Run(WaitForFrsotingDone(unit));
    }

    [Rpc(IsKept = true)]
    void HadesKnuckleVfx()
    {
        if (hero is not { } unit) return;
        unit.Wear(hadesKnuckleAuraVfxPrefabPath);
        unit.Wear(hadesKnuckleVfxPrefabPath)?.Detach(follow: Object);
        if (unit.model is not { } model) return;
        // Only the first call stores the scale. From 1, two calls grow the model to 1.05 and 1.10
        // while 1 stays stored; storing it each time would leave the hero too large after the
        // boom.
        hadesKnuckleHeroScale ??= model.LocalScale;
        model.LocalScale += new Vector3(HadesKnuckleGrowth);
    }

    [Rpc(IsKept = true)]
    void HadesKnuckleBoomVFX()
    {
        // The scale is put back in a replay too, because the replayed growth has to be undone;
        // only the burst is left out.
        if (hadesKnuckleHeroScale is { } scale) hero?.model?.LocalScale = scale;
        if (!IsReplay) hero?.Wear(hadesKnuckleBoomVfxPrefabPath, 1)?.Detach(follow: Object);
    }

    [Rpc(IsKept = true)]
    void BerserkerPlateVfx() => hero?.WearAt<SetShoulderPosVFX>(berserkerPlateVfxPrefabPath);

    [Rpc]
    void ThornPendulumVfx(SceneObject? target)
    {
        if (target == null || UnitEffects.Show(thornPendulumVfxPrefabPath, target, target.Get<LivingEntity>()) is not { } effect) return;
        effect.RemoveAfter(1);
        // Minions get a smaller effect, set lower: a scale of 1 becomes 0.5, one unit further
        // down.
        if (target.Tag != Tags.Minion) return;
        effect.LocalScale -= new Vector3(0.5f);
        effect.Position -= Vector3.UnitY;
    }

    [Rpc(IsKept = true)]
    void WoRActiveVFX(Vector3 pos)
    {
        // Lasts four seconds from the sending: a replay after 1.5 seconds shows it for 2.5, and
        // one after four seconds or more shows nothing. The position sent replaces the hero's, as
        // he may have moved on since.
        if (CallAge < 4 && hero?.Wear(wingOfReservationActiveVfxPrefabPath, 4 - CallAge) is { } effect)
            (effect.Position, effect.Rotation) = (pos, Quaternion.Identity);
    }

    // Skills.

    /// <summary>A bolt from one unit to the next, and its strike.</summary>
    [Rpc]
    void BullockAttackSet2VFX(SceneObject? startTransform, SceneObject? endTransform, bool isBullock)
    {
        if (startTransform == null || endTransform == null) return;
        // The bolt starts at the hand if the thrower is a bullock that has one, and otherwise at
        // the unit itself, raised by two units so that it doesn't start at the feet.
        var hand = isBullock ? startTransform.GetInChildren<SetHandPosForBullock>()?.Object : null;
        if (UnitEffects.Show(bullockAttackSet2VfxPrefabPath, hand ?? startTransform, hero) is { } beam)
        {
            if (hand == null) beam.Position += new Vector3(0, 2, 0);
            ViewOf(beam)?.Target = endTransform;
            beam.RemoveAfter(2);
        }
        // The strike belongs to the unit that is hit and has no parent, so it stays where the
        // target stood.
        if (UnitEffects.Show(bullockAttackSet2HitVfxPrefabPath, parent: null, endTransform.Get<LivingEntity>()) is not { } hit) return;
        hit.Position = endTransform.Position + WorldOffsetUI(endTransform);
        hit.RemoveAfter(1);
    }

    [Rpc(IsKept = true)]
    void BullockSkill2OnLeftHand() => hero?.WearAt<SetHandPosForBullock>(bullockSkill2Set2VfxPrefabPath);

    [Rpc(IsKept = true)]
    void BullockSkillVfx([Key] string path, Vector3 pos, [Lifetime] float timeToDestroy) => hero?.Leave(path, pos, timeToDestroy);

    [Rpc(IsKept = true)]
    void ZeziSkill2ShieldVfx() => hero?.WearOnce(zeziSkill2ShieldVfxPrefabPath);

    [Rpc]
    void ZeziSkill2ShieldBoomVfx() => hero?.Wear(zeziSkill2ShieldBoomVfxPrefabPath, 2);

    [Rpc(IsKept = true)]
    void TaziaUltimateVfx(Vector3 pos) => hero?.Leave(taziaUltiVfxPrefabPath, pos, 3 - CallAge);

    /// <summary>Shadows that reach the target together, however far it is.</summary>
    [Rpc]
    void YanoSkill2ShadowVfx(SceneObject? owner, SceneObject? target, float maxDistance)
    {
        // A maxDistance of zero or less is turned away here because the next line divides by it.
        if (owner == null || target == null || maxDistance <= 0 || hero?.Wear(yanoSkill2ShadowVfxPrefabPath, 1)?.Detach() is not { } effect) return;
        // Speed grows with distance, which keeps the flight time equal: with a maxDistance of 10,
        // a target 5 away gives 11.25 and one 10 away gives 22.5.
        ViewOf(effect)?.StartSpeed = Vector3.Distance(owner.Position, target.Position) / maxDistance * ShadowSpeed;
    }

    /// <summary>
    /// The effect belongs to the owner's entity, or to this hero if the owner has none. isTracking
    /// counts only for a detached effect, which then follows this controller's object. The recall
    /// passes a time of -1 and ends its effect itself by DestroyVfx.
    /// </summary>
    void ShowOn(SceneObject? place, SceneObject? owner, string path, float time, bool isDetached, bool isTracking)
    {
        if (place == null || owner == null || UnitEffects.Show(path, place, owner.Get<LivingEntity>() ?? hero) is not { } effect) return;
        if (isDetached) effect.Detach(isTracking ? Object : null);
        effect.Lasting(time);
    }

    /// <summary>The hero stands still, covered with ice.</summary>
    static IEnumerator<Wait> WaitForFrsotingDone(HeroBase unit)
    {
        // The animation stands still for as long as the frozen mark runs, and its speed has to be
        // set back afterwards or the hero would stay stiff.
        unit.anim?.Speed = 0;
        yield return Wait.For(unit.MarkFor(ModelMarks.Frozen, 1));
        unit.anim?.Speed = 1;
    }

    static EffectView? ViewOf(SceneObject effect) => effect.GetInChildren<EffectView>();
}
