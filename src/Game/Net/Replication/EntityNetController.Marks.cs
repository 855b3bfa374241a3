using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Effects of crowd control, of items and of the Boss.</summary>
public partial class EntityNetController
{
    [Rpc]
    void StunVFX() { }

    [Rpc]
    void BossAoeVfx() { }

    [Rpc]
    void DestroyBossAoeVfx() { }

    [Rpc]
    void BossSpikeAoeVfx(Vector3 target) { }

    [Rpc]
    void SpawnBurnVFX(string path, float duration, string vfxName) { }

    [Rpc]
    void OrcaSlowDebuffVfx() { }

    [Rpc]
    void AxoltSlowDebuffVfx() { }

    [Rpc]
    void PandoraLegacyVFX() { }

    [Rpc]
    void CurseDebuffVfx(string path, SceneObject? transform, float time, bool hasToSetNullParent) { }

    [Rpc]
    void DevodiMysticStaffHitVfx(string path) { }

    [Rpc]
    void SteadyPierceVFX() { }

    [Target]
    void SendStunVFX(EntityNetController? netCon) { }

    [Target]
    void SendSpawnBurnVFX(SceneObject? owner, string path, float duration, string vfxName) { }

    [Target]
    void SendOrcaSlowDebuffVfx(SceneObject? owner) { }

    [Target]
    void SendAxoltSlowDebuffVfx(SceneObject? owner) { }

    [Target]
    void SendPandoraLegacyVFX(SceneObject? owner) { }

    [Target]
    void SendCurseDebuffVfx(string path, SceneObject? transform, float time, bool hasToSetNullParent) { }

    [Target]
    void SendSteadyPierceVFX(SceneObject? owner) { }
}
