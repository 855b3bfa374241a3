using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Net;

/// <summary>The row of small portraits that shows the hero's buffs.</summary>
public sealed partial class PlayerControllerTidehold
{
    static HeroInfoManager? Buffs => HeroInfoManager.instance;

    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive) =>
        SendAddBuffMiniportrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, isActive, 0);

    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive, int countdownBeforeActive)
    {
        Buffs?.AddBuffMiniprotrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, countdownBeforeActive, 0, 0, false);
        Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, -1);
    }

    [Target]
    void SendAddBuffMiniportrait(int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) =>
        Buffs?.AddBuffMiniprotrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, 0, stack, maxStack, isShowStack);

    [Target]
    void SendAddBuffCountdownToRemoveMiniportrait(int buffID, int timerToRemove) => Buffs?.AddBuffCountdownToRemoveMiniprotrait(buffID, timerToRemove);

    [Target]
    void SendBuffMiniportraitIsActive(int buffID, bool isActive) => Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, -1);

    [Target]
    void SendBuffMiniportraitIsActive(int buffID, bool isActive, int timer) => Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, timer);

    [Target]
    void SendRemoveBuffMiniportrait(int buffID) => Buffs?.RemoveBuffMiniprotrait(buffID);

    [Target]
    void SendCountdownTimerBuffMiniPortait(int buffID, int timer) => Buffs?.SetCountdownTimerBuffMiniPortrait(buffID, timer);

    [Target]
    void SendStackBuffMiniPortait(int buffID, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) =>
        Buffs?.SetStackBuffMiniPortrait(buffID, stack, maxStack, isShowStack);

    [Target]
    void SendCooldownTimerBuffMiniPortait(int buffID, int timer) => Buffs?.SetCooldownTimerBuffMiniPortrait(buffID, timer);
}
