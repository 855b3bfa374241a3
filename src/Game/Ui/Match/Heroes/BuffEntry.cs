namespace Tidehold.Game.Ui.Match;

/// <summary>
/// A buff of the player's hero as the server tells of it: a cover over its picture shows how long until it works again,
/// how much is missing, or how soon it ends. All times are ticks.
/// </summary>
public sealed class BuffEntry(int buffID)
{
    int countdownTimer, countdownTimerMax, countdownToRemoveMax, countdownToRemoveTick;

    public int buffID { get; } = buffID;

    /// <summary>Its effect is ready or running.</summary>
    public bool isActive { get; private set; } = true;

    public int cooldownTimer { get; private set; }

    /// <summary>It works again by itself after its cooldown.</summary>
    public bool isActiveAfterCooldown { get; init; }

    /// <summary>It has to charge before it works.</summary>
    public bool isCountdownBuff { get; init; }

    public bool isStackBuff { get; init; }
    public int stack { get; private set; }
    public int maxStack { get; private set; }
    public bool isShowStack { get; private set; }

    /// <summary>How much of the picture is covered, from 0 to 1.</summary>
    public float Cover { get; private set; }

    /// <summary>The number on the picture.</summary>
    public string Number { get; private set; } = "";

    /// <param name="timer">Ticks until the buff ends; -1 leaves that as it is.</param>
    public void SetActive(bool isActive, int timer)
    {
        this.isActive = isActive;
        if (isActive) countdownTimer = cooldownTimer = countdownToRemoveMax = countdownToRemoveTick = 0;
        if (timer != -1) SetCountdownToRemove(timer);
    }

    public void SetCooldownTimerTick(int timer)
    {
        cooldownTimer = timer;
        if (timer != 0) countdownTimer = countdownTimerMax = countdownToRemoveMax = countdownToRemoveTick = 0;
    }

    public void SetCountdownTimerTick(int timer) => countdownTimer = countdownTimerMax = timer;

    public void SetCountdownToRemove(int timer) => countdownToRemoveMax = countdownToRemoveTick = timer;

    public void SetStack(int stack, int maxStack, bool isShowStack) =>
        (this.stack, this.maxStack, this.isShowStack) = (stack, maxStack, isShowStack);

    public void Tick()
    {
        Cover = isActive ? 0 : 1;
        Number = "";
        if (cooldownTimer >= 1)
        {
            isActive = false;
            Number = TickTexts.Of(--cooldownTimer);
            if (countdownTimer > 0) countdownTimer--;
            return;
        }
        if (isActiveAfterCooldown) isActive = true;
        else if (isCountdownBuff) Charge();
        else if (isStackBuff) CountStacks();
        if (countdownToRemoveTick < 1) return;
        countdownToRemoveTick--;
        Cover = 1 - (float)countdownToRemoveTick / countdownToRemoveMax;
    }

    void Charge()
    {
        isActive = countdownTimer < 1;
        Cover = isActive ? 0 : (float)--countdownTimer / countdownTimerMax;
    }

    void CountStacks()
    {
        Cover = isShowStack && maxStack > 0 ? 1 - (float)stack / maxStack : 0;
        if (isShowStack && stack != maxStack) Number = TickTexts.Count(stack);
    }
}
