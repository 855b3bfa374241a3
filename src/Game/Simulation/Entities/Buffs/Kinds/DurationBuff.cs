namespace Tidehold.Game.Simulation;

/// <summary>A buff that ends after a number of ticks; one of <see cref="Endless"/> never does.</summary>
public class DurationBuff(int id, LivingEntity? owner, int duration, bool removeWhenDead)
    : BaseBuff(BuffType.DurationBuff, id, owner, isActive: true, removeWhenDead)
{
    public const int Endless = -1;

    public int duration = duration;

    /// <summary>Ticks that are left.</summary>
    public int durationTick = duration;
    public bool isPermanent = duration < 0;

    public bool IsExpire() => durationTick != Endless && durationTick < 1;

    /// <summary>Counts down. After it, kinds go on only while <see cref="BaseBuff.IsHeld"/>.</summary>
    public override void UpdateBuff()
    {
        if (!isPermanent) durationTick--;
        if (IsExpire()) OnBuffExpire();
    }

    /// <summary>Shortens the duration by its owner's resistance.</summary>
    protected void ScaleByResistance()
    {
        if (!isPermanent) duration = durationTick = (int)(duration * (100 - owner.GetCalculatedStats(StatsType.resistance)) / 100);
    }
}
