namespace Tidehold.Game.Ui.Match;

/// <summary>Signs and countdowns beside the bars.</summary>
public sealed partial class UILivingEntity
{
    /// <summary>Seconds: how long the stun takes and how much of it is left.</summary>
    public float stunDuration, stunDurationTick;

    /// <summary>Seconds: how long it takes to fall asleep and how much of that is over.</summary>
    public float sleepDuration = -1, sleepDurationTick;

    /// <summary>The latest lethality status; its sign gives way to those of a stun.</summary>
    public bool isLethalityStatus;

    public StatusIcon stunStatusIcon { get; } = new("status-stun");
    public StatusIcon purifyStatusIcon { get; } = new("status-purify");
    public StatusIcon lethalityStatusIcon { get; } = new("status-lethality");
    public StatusIcon piercingStatusIcon { get; } = new("status-piercing");
    public StatusIcon hiddenStatusIcon { get; } = new("status-hidden");
    public StatusIcon healReductionStatusIcon { get; } = new("status-heal-reduction");

    /// <summary>The fraction of the stun that is left; 0 without one.</summary>
    public float stunBar { get; private set; }

    /// <summary>How near the unit is to falling asleep; 0 while it isn't.</summary>
    public float sleepBar { get; private set; }

    /// <summary>The name of the player whose hero it is.</summary>
    public string playerText => livingEntity.Player?.playerText ?? "";

    /// <summary>How near a hero is to its next level.</summary>
    public float expBar => livingEntity is HeroBase { entityLevel: > 0 and < LivingEntity.MaxLevel } hero ? hero.currentExp / ConstantParameter.expTier[hero.entityLevel] : 1;

    /// <summary>Stun, purification and lethality take the level's place.</summary>
    public bool ShowsLevel => !stunStatusIcon.IsShown && !purifyStatusIcon.IsShown && !lethalityStatusIcon.IsShown;

    /// <summary>What stands in the level's place.</summary>
    public StatusIcon Worst => stunStatusIcon.IsShown ? stunStatusIcon : purifyStatusIcon.IsShown ? purifyStatusIcon : lethalityStatusIcon;

    /// <summary>The fraction of Tazia's charge; below 0 the hero has none to show.</summary>
    public float passiveGauge { get; private set; } = -1;

    public void SetGauge(float current, float max) => passiveGauge = max > 0 ? current / max : 0;

    public void SetStunStatus(bool isStunned)
    {
        stunStatusIcon.IsShown = isStunned;
        lethalityStatusIcon.IsShown = isLethalityStatus && !isStunned;
    }

    public void SetPurifyStatus(bool isPurified)
    {
        purifyStatusIcon.IsShown = isPurified;
        lethalityStatusIcon.IsShown = isLethalityStatus && !isPurified;
    }

    public void SetLethalityStatus(bool isLethal)
    {
        isLethalityStatus = isLethal;
        lethalityStatusIcon.IsShown = isLethal && stunDurationTick <= 0;
    }

    public void SetTowerStunStatus(bool isStunned) => stunStatusIcon.IsShown = isStunned;

    public void SetPiercingStatus(bool isShown, int level)
    {
        piercingStatusIcon.IsShown = isShown;
        piercingStatusIcon.SetStatusPicWithOtherPic(level);
    }

    public void SetHiddenStatus(bool isHidden) => hiddenStatusIcon.IsShown = isHidden;

    public void SetHealReductionStatus(bool isReduced) => healReductionStatusIcon.IsShown = isReduced;

    void CountDown()
    {
        if (stunDurationTick > 0) stunDurationTick -= Peer.Clock.Delta;
        stunBar = stunDurationTick > 0 && stunDuration > 0 ? MathF.Min(stunDurationTick / stunDuration, 1) : 0;
        if (stunDurationTick <= 0) stunDurationTick = 0;

        // The server sends each tick of falling asleep; here nothing counts.
        if (sleepDuration <= sleepDurationTick) sleepDuration = sleepDurationTick = 0;
        sleepBar = sleepDuration > 0 ? sleepDurationTick / sleepDuration : 0;
    }
}
