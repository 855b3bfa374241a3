using System.Numerics;
using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>Effects of buffs, fountains, battle spells and the mini-boss.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void MiniBossAoeAlertVFX(Vector3 pos) { }

    [Rpc]
    void MiniBossTotemAlertVFX(Vector3 pos) { }

    [Rpc]
    void MiniBossCastingAlertVFX(Vector3 pos) { }

    [Rpc]
    void SpawnHitVFX(SceneObject? pos) { }

    [Rpc]
    void UpdateHeroHitVfx(string path) { }

    [Rpc]
    void CreateOrcaBlueDaggerBuffVFX() { }

    [Rpc]
    void RemoveOrcaBlueDaggerBuff() { }

    [Rpc]
    void CreateOrcaGoldenDaggerBuffVFX() { }

    [Rpc]
    void RemoveOrcaGoldenDaggerBuff() { }

    [Rpc]
    void CreateRedBuffVFX() { }

    [Rpc]
    void CreateBlueBuffVFX() { }

    [Rpc]
    void RecoveryVFXFountain() { }

    [Rpc]
    void PurifyVFX() { }

    [Rpc]
    void SmiteVFX(SceneObject? targetPos) { }

    [Rpc]
    void SmiteNewVFX(SceneObject? targetPos, string furiosmentName) { }

    [Rpc]
    void SmiteUpgradeVFX(string furiousmentName) { }

    [Rpc]
    void SpeedFountainVFX(float duration) { }

    [Rpc]
    void SpeedVFX(float duration) { }

    [Target]
    void SendUpdateHeroHitVfx(SceneObject? owner, string path) { }

    [Target]
    void SendCreateOrcaBlueDaggerBuffVFX(SceneObject? owner) { }

    [Target]
    void SendCreateOrcaGoldenDaggerBuffVFX(SceneObject? owner) { }

    [Target]
    void SendCreateRedBuffVFX(SceneObject? owner) { }

    [Target]
    void SendCreateBlueBuffVFX(SceneObject? owner) { }
}
