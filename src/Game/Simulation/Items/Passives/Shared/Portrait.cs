namespace Tidehold.Game.Simulation.Passives;

/// <summary>A passive's small picture on its owner's screen. It is removed with the passive.</summary>
sealed class Portrait(ItemPassive passive)
{
    bool isOpen;

    int Id => passive.buffID;

    PlayerControllerTidehold? Player => isOpen && passive.IsHeld ? passive.Player : null;

    /// <summary>A portrait that is dark until it is lit, or lit whenever no cooldown runs.</summary>
    public void Open(bool isLitWhenReady = false) => Opened()?.TargetSendAddBuffMiniportrait(
        null, Id, isStackBuff: false, isCountdownBuff: false, isActiveAfterCooldown: isLitWhenReady, isActive: isLitWhenReady);

    /// <summary>A portrait that fills while a quiet timer runs, and starts over with it.</summary>
    public void OpenCountdown(QuietTimer timer)
    {
        Opened()?.TargetSendAddBuffMiniportrait(
            null, Id, isStackBuff: false, isCountdownBuff: true, isActiveAfterCooldown: false, isActive: false, timer.timerToActive);
        timer.onRestartCallback.Add(() => Player?.TargetSendCountdownTimerBuffMiniPortait(null, Id, timer.timerToActive));
    }

    public void OpenStacks(StackBuff stacks) => Opened()?.TargetSendAddBuffMiniportrait(
        null, Id, isStackBuff: true, isCountdownBuff: false, isActiveAfterCooldown: false, stacks.stack, stacks.maxStack, isShowStack: true, isShowMaxStack: true);

    public void ShowStacks(StackBuff stacks) =>
        Player?.TargetSendStackBuffMiniPortait(null, Id, stacks.stack, stacks.maxStack, isShowStack: true, isShowMaxStack: true);

    public void ShowCooldown(int ticks) => Player?.TargetSendCooldownTimerBuffMiniPortait(null, Id, ticks);

    public void Light(bool isLit = true) => Player?.TargetSendBuffMiniportraitIsActive(null, Id, isLit);

    /// <summary>Lights the portrait, and lets it run down with a buff that has an end.</summary>
    public void LightFor(DurationBuff buff)
    {
        if (buff.isPermanent) Light();
        else Player?.TargetSendBuffMiniportraitIsActive(null, Id, isActive: true, buff.durationTick);
    }

    PlayerControllerTidehold? Opened()
    {
        isOpen = true;
        passive.onIsExpireCallback.Add(() => passive.Player?.TargetSendRemoveBuffMiniportrait(null, Id));
        return Player;
    }
}
