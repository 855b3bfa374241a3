using Tidehold.Engine;
using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>The hero's status: marks over the bar, gauges and the camera's shake.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Rpc]
    void GetStunDuration(float duration, float durationTick) { }

    [Rpc]
    void GetSleepDuration(float duration, float durationTick) { }

    [Rpc]
    void SendLethalityStatus(bool isStatus) { }

    [Rpc]
    void SendPiercingStatus(bool isStatus, int level) { }

    [Rpc]
    void SendHiddenStatus(bool isHidden) { }

    [Rpc]
    void SendStunStatus(bool isStatus) { }

    [Rpc]
    void SendHealReductionStatus(bool isStatus) { }

    [Rpc]
    void SendHideUIHpMp(bool isHide) { }

    [Rpc, Target]
    void SendTaziaPassiveGauge(SceneObject? owner, float current, float max) { }

    [Rpc]
    void SendZeziSkill2OrbManager(SceneObject? holder, SceneObject? transform) { }

    [Rpc]
    void SendZeziSkill2Attack(uint id, int orbNo) { }

    [Rpc]
    void CheckOwnerOutline() { }

    [Target]
    void SendAlertLow(bool isShowing) { }

    [Target]
    void SendFieldOfViewSignal(float fov) { }

    [Target]
    void SendGetStunDuration(SceneObject? owner, float duration, float durationTick) { }

    [Target]
    void SendLethalityStatus(SceneObject? owner, bool isStatus) { }

    [Target]
    void SendPiercingStatus(SceneObject? owner, bool isStatus, int level) { }

    [Target]
    void SendHiddenStatus(SceneObject? owner, bool isHidden) { }

    [Target]
    void SendStunStatus(SceneObject? owner, bool isStatus) { }

    [Target]
    void SendHealReductionStatus(SceneObject? owner, bool isStatus) { }

    [Target]
    void SendScreenShake(float shakingSec, float intensity) { }

    [Target]
    void SendStopScreenShake() { }
}
