namespace Tidehold.Game.Simulation;

/// <summary>Changes one stat of its owner for a time, by a flat number and by percent.</summary>
public abstract class StatBuff : DurationBuff
{
    protected StatBuff(StatsType slot, int id, LivingEntity owner, float addition, float multiplier, int duration)
        : base(id, owner, duration, removeWhenDead: false)
    {
        if (addition != 0) additionStats[slot] = addition;
        if (multiplier != 0) multiplierStats[slot] = multiplier;
    }

    /// <summary>Makes it a debuff: immunity refuses it, resistance shortens it.</summary>
    protected void MarkAsHarm(AbnormalStatusType status)
    {
        abnormalStatusType = status;
        ScaleByResistance();
    }
}
