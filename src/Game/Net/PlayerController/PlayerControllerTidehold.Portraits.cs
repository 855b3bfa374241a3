using Tidehold.Engine.Net;

namespace Tidehold.Game.Net;

/// <summary>The row of small portraits that shows the hero's buffs.</summary>
public sealed partial class PlayerControllerTidehold
{
    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive) { }

    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive, int countdownBeforeActive) { }

    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) { }

    [Target]
    void SendAddBuffCountdownToRemoveMiniportrait(int buffID, int timerToRemove) { }

    [Target]
    void SendBuffMiniportraitIsActive(int buffID, bool isActive) { }

    [Target]
    void SendBuffMiniportraitIsActive(int buffID, bool isActive, int timer) { }

    [Target]
    void SendRemoveBuffMiniportrait(int buffID) { }

    [Target]
    void SendCountdownTimerBuffMiniPortait(int buffID, int timer) { }

    [Target]
    void SendStackBuffMiniPortait(int buffID, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) { }

    [Target]
    void SendCooldownTimerBuffMiniPortait(int buffID, int timer) { }
}
