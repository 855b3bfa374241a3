using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Effects of skills and items.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void DestroyVfx(string vfxName) { }

    [Rpc]
    void ImmortalScytheActiveVFX() { }

    [Rpc]
    void HeartOfUndyingVFX() { }

    [Rpc]
    void HadesKnuckleVfx() { }

    [Rpc]
    void HadesKnuckleBoomVFX() { }

    [Rpc]
    void BerserkerPlateVfx() { }

    [Rpc]
    void ThornPendulumVfx(SceneObject? target) { }

    [Rpc]
    void WoRActiveVFX(Vector3 pos) { }

    [Rpc]
    void HeroSpawnAttackEntityVfx(string vfxName, SceneObject? transform, Vector3 startPosition) { }

    [Rpc]
    void HeroSpawnUltimateZeziEntityVfx(string vfxName, SceneObject? transform, Vector3 startPosition) { }

    [Rpc]
    void InitailizeVfxSubscribersInChildren(SceneObject? vfxSubscribe) { }

    [Rpc]
    void HeroSpawnVfx(string vfxName, SceneObject? owner, float time, bool hasToSetNullParent, bool isTrackingVfx) { }

    [Rpc]
    void HeroSpawnVfxOnWeapon(string vfxName) { }

    [Rpc]
    void HeroSpawnVfxOnHand(string vfxName) { }

    [Rpc]
    void HeroSpawnVfxOnHitPos(string vfxName, SceneObject? owner, float time, bool hasToSetNullParent, bool isTrackingVfx) { }

    [Rpc]
    void HeroSpawnVfx(string vfxName, Vector3 pos, float time) { }

    [Rpc]
    void DestroyAllVfxOnDeath() { }

    [Rpc]
    void BullockAttackSet2VFX(SceneObject? startTransform, SceneObject? endTransform, bool isBullock) { }

    [Rpc]
    void BullockSkill2OnLeftHand() { }

    [Rpc]
    void BullockSkillVfx(string path, Vector3 pos, float timeToDestroy) { }

    [Rpc]
    void ZeziSkill2ShieldVfx() { }

    [Rpc]
    void ZeziSkill2ShieldBoomVfx() { }

    [Rpc]
    void TaziaUltimateVfx(Vector3 pos) { }

    [Rpc]
    void YanoSkill2ShadowVfx(SceneObject? owner, SceneObject? target, float maxDistance) { }

    [Target]
    void SendHadesKnuckleVfx(SceneObject? owner) { }

    [Target]
    void SendBerserkerPlateVfx(SceneObject? owner) { }

    [Target]
    void SendHeroSpawnVfx(string vfxName, SceneObject? owner, float time, bool hasToSetNullParent, bool isTrackingVfx) { }

    [Target]
    void SendHeroSpawnVfxOnWeapon(string vfxName) { }

    [Target]
    void SendHeroSpawnVfxOnHand(string vfxName) { }

    [Target]
    void SendZeziSkill2ShieldVfx(SceneObject? owner) { }
}
