using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Effects on the entity, by asset path.</summary>
public partial class EntityNetController
{
    [Rpc]
    void SpawnHitVFX(SceneObject? position) { }

    [Rpc]
    void SpawnHitVfx(string pathName, float duration) { }

    [Rpc]
    void DestroyVfx(string vfxName) { }

    [Rpc]
    void LivingEntitySpawnTrackingVfx(string path, SceneObject? transform, float time, bool hasToSetNullParent) { }

    [Rpc]
    void SpawnAttackEntityVfxTEST(SceneObject? skill2Orb) { }

    [Rpc]
    void SetAttackEntityVfxSubscriber(SceneObject? vfx, SceneObject? owner) { }

    [Rpc]
    void HitVfx(string path) { }

    [Rpc]
    void LivingEntitySpawnVfx(string path, SceneObject? transform, float time, bool hasToSetNullParent) { }

    [Rpc]
    void DestroyAllVfxOnDeath() { }

    [Target]
    void SendLivingEntitySpawnVfx(string path, SceneObject? transform, float time, bool hasToSetNullParent) { }
}
