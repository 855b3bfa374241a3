/*
 * Shows on the clients what the server says of a hero's condition: marks and gauges on the bar,
 * the orbs of a skill, the low health alert and the camera. Marks go through BarsOf, which finds
 * the bar by way of the unit, and are dropped if there is none. Alert, field of view and shake are
 * sent to the owner alone.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>The hero's status: marks over the bar, gauges and the camera's shake.</summary>
public sealed partial class PlayerControllerTidehold
{
    UILivingEntity? Bars => BarsOf(Object);

    /// <summary>
    /// Both values arrive in ticks, and the bar takes seconds, so each is multiplied by the length
    /// of a tick.
    /// </summary>
    [Rpc(IsKept = true)]
    void GetStunDuration(float duration, [Countdown(TickRate)] float durationTick)
    {
        if (Bars is { } bars) (bars.stunDuration, bars.stunDurationTick) = (duration * TickSeconds, durationTick * TickSeconds);
    }

    [Rpc(IsKept = true)]
    void GetSleepDuration(float duration, float durationTick)
    {
        if (Bars is { } bars) (bars.sleepDuration, bars.sleepDurationTick) = (duration * TickSeconds, durationTick * TickSeconds);
    }

    [Rpc(IsKept = true)]
    void SendLethalityStatus(bool isStatus) => Bars?.SetLethalityStatus(isStatus);

    [Rpc(IsKept = true)]
    void SendPiercingStatus(bool isStatus, int level) => Bars?.SetPiercingStatus(isStatus, level);

    [Rpc(IsKept = true)]
    void SendHiddenStatus(bool isHidden) => Bars?.SetHiddenStatus(isHidden);

    [Rpc(IsKept = true)]
    void SendStunStatus(bool isStatus) => Bars?.SetStunStatus(isStatus);

    [Rpc(IsKept = true)]
    void SendHealReductionStatus(bool isStatus) => Bars?.SetHealReductionStatus(isStatus);

    [Rpc(IsKept = true)]
    void SendHideUIHpMp(bool isHide) => hero?.isHideUIHp = isHide;

    /// <summary>
    /// The gauge appears over the owner named in the call, which needn't be this controller's hero.
    /// </summary>
    [Rpc(IsKept = true)]
    void SendTaziaPassiveGauge(SceneObject? owner, float current, float max) => BarsOf(owner)?.SetGauge(current, max);

    /// <summary>
    /// Links the orb holder to its Zezi; SendZeziSkill2Attack finds the holder through this link
    /// and does nothing before it is set. A null holder clears the link.
    /// </summary>
    [Rpc(IsKept = true)]
    void SendZeziSkill2OrbManager(SceneObject? holder, SceneObject? transform) =>
        transform?.Get<Zezi>()?.skill2OrbHolder = holder?.Get<ZeziSkill2OrbManager>();

    [Rpc(IsKept = true)]
    void SendZeziSkill2Attack(uint id, [Key] int orbNo) => Peer.Network.Find<Zezi>(id)?.skill2OrbHolder?.OnRemoveOrb(orbNo);

    [Target(IsKept = true)]
    void SendAlertLow(bool isShowing) => Hud?.SetAlertLowHp(isShowing);

    [Target(IsKept = true)]
    void SendFieldOfViewSignal(float fov) => camCon?.targetMultiplierOffset = fov;

    [Target]
    void SendScreenShake(float shakingSec, float intensity)
    {
        // The shake is a routine that runs on over several frames, so it is started with Run;
        // calling it alone would do nothing.
        if (camCon is { } camera) Run(camera.OnScreenShake(shakingSec, intensity));
    }

    [Target]
    void SendStopScreenShake() => camCon?.OnStopScreenShake();

    /// <summary>
    /// Null as soon as one link is missing: no object, no living entity on it, no interface or no
    /// bar in that.
    /// </summary>
    static UILivingEntity? BarsOf(SceneObject? owner) => owner?.Get<LivingEntity>()?.gameUI?.Get<UILivingEntity>();
}
