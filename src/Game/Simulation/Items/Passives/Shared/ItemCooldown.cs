namespace Tidehold.Game.Simulation.Passives;

/// <summary>
/// The cooldown of a passive, shown on its portrait, which must be open first. The hero remembers what is left of it, so
/// selling the item and buying it back gains nothing.
/// </summary>
sealed class ItemCooldown
{
    readonly ItemPassive passive;
    readonly BaseSkill skill;
    DurationBuff? effect;

    public ItemCooldown(ItemPassive passive, int ticks)
    {
        this.passive = passive;
        skill = new BaseSkill(Hero, ticks, Hero.OnGetCooldownSkillItem(passive.buffID));
        passive.Portrait.ShowCooldown(skill.cooldownTick);
        passive.onIsExpireCallback.Add(() => Hero.appliedCooldownSkill.Remove(skill));
    }

    public bool IsReady => skill.isActive;

    public int TicksLeft => skill.cooldownTick;

    /// <summary>The effect given to <see cref="StartAfter"/> still lasts.</summary>
    public bool IsInEffect => effect is { IsHeld: true };

    /// <summary>Ready, and no effect of the last trigger is waiting to start the cooldown.</summary>
    public bool IsIdle => IsReady && !IsInEffect;

    HeroBase Hero => passive.Hero;

    /// <summary>Calls a handler each time the cooldown runs out.</summary>
    public void WhenReady(Action handler) => passive.Listen(skill.onAfterCooldownCallback, handler);

    /// <summary>Starts the cooldown, unless it runs already.</summary>
    public void Start()
    {
        // The portrait's figure is truncated and the cooldown rounded: they may differ by a tick.
        var shown = IsReady ? (int)((Hero.GetCalculatedStats(StatsType.cooldown) / -100 + 1) * skill.cooldown) : TicksLeft;
        skill.AfterUseBySkillItem();
        Hero.OnAddCooldownSkill(passive.buffID, TicksLeft);
        passive.Portrait.ShowCooldown(shown);
    }

    /// <summary>Gives the hero an effect. The cooldown starts when it ends, even if a sale or a newer effect ends it.</summary>
    public void StartAfter(DurationBuff buff, Aura? aura = null)
    {
        buff.onIsExpireCallback.Add(Start);
        effect = passive.AddCompanion(buff);
        aura?.ShowDuring(buff);
        passive.Portrait.LightFor(buff);
    }

    public void EndEffect() => effect?.OnBuffExpire();
}
