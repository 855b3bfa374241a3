/*
 * Carries the row of buff portraits from the server to the client that owns the hero. The calls
 * are marked as kept, so a returning owner gets them again, and they reach HeroInfoManager through
 * Buffs, which hands over the age of the call in ticks. A timer that is replayed late therefore
 * goes on from where it would have been instead of starting afresh. The buffID ties the calls
 * together: the same number adds a portrait, changes it and removes it. Where there is no
 * HeroInfoManager the calls do nothing.
 */
using Tidehold.Game.Ui.Match;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>The row of small portraits that shows the hero's buffs.</summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>
    /// Fills the timer argument when a call only switches a portrait on or off and has no time to
    /// give.
    /// </summary>
    const int NoTimer = -1;

    /// <summary>A portrait changes by itself as its timers run out, so a replayed call is applied at the time that it was sent.</summary>
    HeroInfoManager? Buffs => HeroInfoManager.instance?.At(ticksAgo: (int)(CallAge * TickRate));

    [Target(IsKept = true)]
    void SendAddBuffMiniportrait([Key] int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive) =>
        SendAddBuffMiniportrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, isActive, countdownBeforeActive: 0);

    /// <summary>
    /// Adding a portrait doesn't say whether it is active, so this takes two steps, and the
    /// portrait has to be there before the second one looks it up by buffID. Stack and maximum are
    /// 0 and not shown; buffs that count stacks use the overload below.
    /// </summary>
    [Target(IsKept = true)]
    void SendAddBuffMiniportrait([Key] int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, bool isActive, int countdownBeforeActive)
    {
        Buffs?.AddBuffMiniprotrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, countdownBeforeActive, stack: 0, maxStack: 0, isShowStack: false);
        Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, NoTimer);
    }

    /// <summary>
    /// Sets no active state, unlike the overloads above; SendBuffMiniportraitIsActive does that
    /// separately.
    /// </summary>
    [Target(IsKept = true)]
    void SendAddBuffMiniportrait([Key] int buffID, bool isStackBuff, bool isCountdownBuff, bool isActiveAfterCooldown, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) =>
        Buffs?.AddBuffMiniprotrait(buffID, isStackBuff, isCountdownBuff, isActiveAfterCooldown, countdownBeforeActive: 0, stack, maxStack, isShowStack);

    [Target(IsKept = true)]
    void SendAddBuffCountdownToRemoveMiniportrait([Key] int buffID, int timerToRemove) => Buffs?.AddBuffCountdownToRemoveMiniprotrait(buffID, timerToRemove);

    [Target(IsKept = true)]
    void SendBuffMiniportraitIsActive([Key] int buffID, bool isActive) => Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, NoTimer);

    [Target(IsKept = true)]
    void SendBuffMiniportraitIsActive([Key] int buffID, bool isActive, int timer) => Buffs?.SetBuffMiniPortraitIsActive(buffID, isActive, timer);

    [Target(IsKept = true)]
    void SendRemoveBuffMiniportrait([Key] int buffID) => Buffs?.RemoveBuffMiniprotrait(buffID);

    [Target(IsKept = true)]
    void SendCountdownTimerBuffMiniPortait([Key] int buffID, int timer) => Buffs?.SetCountdownTimerBuffMiniPortrait(buffID, timer);

    [Target(IsKept = true)]
    void SendStackBuffMiniPortait([Key] int buffID, int stack, int maxStack, bool isShowStack, bool isShowMaxStack) =>
        Buffs?.SetStackBuffMiniPortrait(buffID, stack, maxStack, isShowStack);

    [Target(IsKept = true)]
    void SendCooldownTimerBuffMiniPortait([Key] int buffID, int timer) => Buffs?.SetCooldownTimerBuffMiniPortrait(buffID, timer);
}
