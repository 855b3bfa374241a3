using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>
/// The hero's status: marks over the bar, gauges and the camera's shake. The targeted calls tell a player who comes back
/// about any hero.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    UILivingEntity? Bars => BarsOf(Object);

    [Rpc]
    void GetStunDuration(float duration, float durationTick) => ShowStun(Bars, duration, durationTick);

    [Target]
    void SendGetStunDuration(SceneObject? owner, float duration, float durationTick) => ShowStun(BarsOf(owner), duration, durationTick);

    [Rpc]
    void GetSleepDuration(float duration, float durationTick)
    {
        if (Bars is { } bars) (bars.sleepDuration, bars.sleepDurationTick) = (duration * StepSeconds, durationTick * StepSeconds);
    }

    [Rpc]
    void SendLethalityStatus(bool isStatus) => Bars?.SetLethalityStatus(isStatus);

    [Target]
    void SendLethalityStatus(SceneObject? owner, bool isStatus) => BarsOf(owner)?.SetLethalityStatus(isStatus);

    [Rpc]
    void SendPiercingStatus(bool isStatus, int level) => Bars?.SetPiercingStatus(isStatus, level);

    [Target]
    void SendPiercingStatus(SceneObject? owner, bool isStatus, int level) => BarsOf(owner)?.SetPiercingStatus(isStatus, level);

    [Rpc]
    void SendHiddenStatus(bool isHidden) => Bars?.SetHiddenStatus(isHidden);

    [Target]
    void SendHiddenStatus(SceneObject? owner, bool isHidden) => BarsOf(owner)?.SetHiddenStatus(isHidden);

    [Rpc]
    void SendStunStatus(bool isStatus) => Bars?.SetStunStatus(isStatus);

    [Target]
    void SendStunStatus(SceneObject? owner, bool isStatus) => BarsOf(owner)?.SetStunStatus(isStatus);

    [Rpc]
    void SendHealReductionStatus(bool isStatus) => Bars?.SetHealReductionStatus(isStatus);

    [Target]
    void SendHealReductionStatus(SceneObject? owner, bool isStatus) => BarsOf(owner)?.SetHealReductionStatus(isStatus);

    [Rpc]
    void SendHideUIHpMp(bool isHide) => hero?.isHideUIHp = isHide;

    [Rpc, Target]
    void SendTaziaPassiveGauge(SceneObject? owner, float current, float max) => BarsOf(owner)?.SetGauge(current, max);

    [Rpc]
    void SendZeziSkill2OrbManager(SceneObject? holder, SceneObject? transform) { }

    [Rpc]
    void SendZeziSkill2Attack(uint id, int orbNo) { }

    [Target]
    void SendAlertLow(bool isShowing) => Hud?.SetAlertLowHp(isShowing);

    [Target]
    void SendFieldOfViewSignal(float fov) => camCon?.targetMultiplierOffset = fov;

    [Target]
    void SendScreenShake(float shakingSec, float intensity)
    {
        if (camCon is { } camera) Run(camera.OnScreenShake(shakingSec, intensity));
    }

    [Target]
    void SendStopScreenShake() => camCon?.OnStopScreenShake();

    static void ShowStun(UILivingEntity? bars, float duration, float durationTick)
    {
        if (bars != null) (bars.stunDuration, bars.stunDurationTick) = (duration * StepSeconds, durationTick * StepSeconds);
    }

    static UILivingEntity? BarsOf(SceneObject? owner) => owner?.Get<LivingEntity>()?.gameUI?.Get<UILivingEntity>();
}
