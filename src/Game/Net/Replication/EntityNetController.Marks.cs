/*
 * Shows on the clients what crowd control, items and the Boss do to a unit. The effects hang on
 * the unit, lie on the ground or are detached from it, and many are skipped when the unit already
 * wears them. Kept calls can reach a client long after they were sent, so effects of limited
 * length must count the time that has passed.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>Effects of crowd control, of items and of the Boss.</summary>
public partial class EntityNetController
{
    const float BossAoeSeconds = 6.25f, BossSpikeSeconds = 4, BurnScale = 0.35f;

    [Rpc(IsKept = true)]
    void StunVFX()
    {
        // Wear may give no effect, and then nothing is moved. Otherwise the effect is raised by
        // one unit and put under the model, if the unit has one.
        if (Unit is not { } unit || unit.Wear(stunVfxPrefabPath) is not { } effect) return;
        effect.Position += Vector3.UnitY;
        if (unit.model is { } model) effect.Parent = model;
    }

    [Rpc(IsKept = true)]
    void BossAoeVfx()
    {
        // A client that gets the call 2 seconds late shows the effect for the remaining 4.25
        // seconds; from 6.25 seconds on it shows nothing.
        if (CallAge < BossAoeSeconds) Unit?.Wear(bossAoeVfxPrefabPath, BossAoeSeconds - CallAge);
    }

    /// <summary>
    /// Ends the effect by the prefab path under which BossAoeVfx started it, so both must use the
    /// same one.
    /// </summary>
    [Rpc(IsKept = true)]
    void DestroyBossAoeVfx() => Unit?.EndEffects(bossAoeVfxPrefabPath);

    /// <summary>
    /// Here target is a point on the map and hides the property of that name.
    /// </summary>
    [Rpc]
    void BossSpikeAoeVfx(Vector3 target) => Unit?.Leave(bossSpikeAoeVfxPrefabPath, target, BossSpikeSeconds);

    [Rpc(IsKept = true)]
    void SpawnBurnVFX(string path, [Lifetime] float duration, [Key] string vfxName)
    {
        // Wears comes first, so a repeated call creates no second effect while vfxName is still
        // worn. Without a hit place the effect goes under the object itself.
        if (Unit is not { } unit || unit.Wears(vfxName) || UnitEffects.Show(path, unit.HitPlace ?? Object, unit) is not { } effect) return;
        effect.Position = HitPosition;
        effect.LocalScale = new Vector3(BurnScale);
        effect.RemoveAfter(duration);
    }

    [Rpc(IsKept = true)]
    void OrcaSlowDebuffVfx() => Unit?.WearOnce(orcaSlowDebuffVfxPrefabPath);

    [Rpc(IsKept = true)]
    void AxoltSlowDebuffVfx() => Unit?.WearOnce(axoltSlowVfxPrefabPath);

    /// <summary>The mark stays where the unit was slowed.</summary>
    [Rpc(IsKept = true)]
    void PandoraLegacyVFX()
    {
        // WearOnce may give no effect, and then neither the scale nor the detaching is applied.
        if (Unit?.WearOnce(pandoraLegacyVfxPrefabPath) is not { } effect) return;
        effect.LocalScale = WorldScaleOffsetUI(Object);
        effect.Detach();
    }

    /// <summary>Over the head, wherever that is.</summary>
    [Rpc(IsKept = true)]
    void CurseDebuffVfx([Key] string path, SceneObject? transform, [Lifetime] float time, bool hasToSetNullParent)
    {
        // The effect goes to the unit passed in, which need not be the one that this controller
        // replicates.
        if (transform?.Get<LivingEntity>() is not { } cursed || cursed.Wear(path, time) is not { } effect) return;
        // The lift depends on the kind of unit: an effect placed at height 1 ends at 5.5 on a hero
        // and at 3.5 on a minion.
        var height = cursed switch { HeroBase => 4.5f, JungleEntity => 4.25f, _ => 2.5f };
        effect.Position += Vector3.UnitY * height;
        if (hasToSetNullParent) effect.Detach();
    }

    [Rpc]
    void DevodiMysticStaffHitVfx(string path)
    {
        // The effect has no host unit, so it is removed by time alone.
        UnitEffects.Show(path, Unit?.HitPlace ?? Object, host: null)?.RemoveAfter(HitSeconds);
    }

    [Rpc(IsKept = true)]
    void SteadyPierceVFX() => Unit?.WearOnce(steadyPierceVfxPrefabPath)?.Detach(follow: Object);

    /// <summary>
    /// The unit's hit place or, without one, a point one unit above the object: an object at height
    /// 2 gives 3.
    /// </summary>
    Vector3 HitPosition => Unit?.HitPlace?.Position ?? Object.Position + Vector3.UnitY;
}
