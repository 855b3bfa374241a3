/*
 * Plays and ends effects on the entity for clients. Those given by path go through
 * UnitEffects.Show, and where it yields none the rest is skipped. Effects with a duration are kept
 * for replay, single blows are not.
 */
using Tidehold.Engine.Views;

namespace Tidehold.Game.Net;

/// <summary>Effects on the entity, by asset path.</summary>
public partial class EntityNetController
{
    const float HitSeconds = 1, SecondsAfterDeath = 0.5f;

    /// <summary>The blow of a monster, on whom it struck.</summary>
    [Rpc]
    void SpawnHitVFX(SceneObject? position)
    {
        if (position == null || Unit?.vfxHitParticle is not { } hit) return;
        var made = Scene.Create(hit);
        if (position.GetInChildren<SetHitVFXPos>() is { } anchor)
        {
            // A new copy's world place is read before it gets a parent, then set as its local one,
            // so the prefab's own offset counts from the anchor.
            var (offset, turn) = (made.Position, made.Rotation);
            made.Parent = anchor.Object;
            (made.LocalPosition, made.LocalRotation) = (offset, turn);
        }
        else
        {
            // Without an anchor the blow sits two up and two towards the camera: a target at (5,
            // 0, 5) seen along (0, 0, 1) gives (5, 2, 3). With no camera only the height is added.
            var ahead = Peer.Find<CameraView>()?.Object.Forward ?? Vector3.Zero;
            made.Position = position.Position + new Vector3(0, 2, 0) - ahead * 2;
        }
        made.RemoveAfter(HitSeconds);
    }

    [Rpc(IsKept = true)]
    void SpawnHitVfx([Key] string pathName, [Lifetime] float duration) => UnitEffects.Show(pathName, Object, Unit)?.RemoveAfter(duration);

    [Rpc(IsKept = true)]
    void DestroyVfx([Key] string vfxName) => Unit?.EndEffects(vfxName);

    [Rpc(IsKept = true)]
    void LivingEntitySpawnTrackingVfx([Key] string path, [Key] SceneObject? transform, [Lifetime] float time, bool hasToSetNullParent) =>
        ShowOn(path, transform, time, hasToSetNullParent, follow: transform);

    [Rpc]
    void SpawnAttackEntityVfxTEST(SceneObject? skill2Orb) => skill2Orb?.BindEffectsTo(skill2Orb.Get<LivingEntity>());

    [Rpc(IsKept = true)]
    void SetAttackEntityVfxSubscriber([Key] SceneObject? vfx, SceneObject? owner) => vfx?.Get<VFXSubscriber>()?.Initialized(owner?.Get<LivingEntity>());

    [Rpc]
    void HitVfx(string path) => UnitEffects.Show(path, Unit?.HitPlace ?? Object, Unit)?.RemoveAfter(HitSeconds);

    [Rpc(IsKept = true)]
    void LivingEntitySpawnVfx([Key] string path, [Key] SceneObject? transform, [Lifetime] float time, bool hasToSetNullParent) =>
        ShowOn(path, transform, time, hasToSetNullParent);

    [Rpc(IsKept = true)]
    void DestroyAllVfxOnDeath()
    {
        (Unit as HeroBase)?.HideAttackIndicator();
        // The age of a replayed call is taken off the wait: one 0.2 s old leaves 0.3 s.
        if (Unit is { } unit) Run(unit.EndEffectsAfter(SecondsAfterDeath - CallAge));
    }

    void ShowOn(string path, SceneObject? parent, float time, bool isDetached, SceneObject? follow = null)
    {
        if (UnitEffects.Show(path, parent, Unit) is not { } effect) return;
        // What to follow matters only to a detached effect: the tracking call passes the parent,
        // the plain one null.
        if (isDetached) effect.Detach(follow);
        effect.Lasting(time);
    }
}
