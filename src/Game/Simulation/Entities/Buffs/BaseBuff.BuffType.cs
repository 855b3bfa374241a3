namespace Tidehold.Game.Simulation;

public partial class BaseBuff
{
    /// <summary>How a buff ends or activates. Clients learn it with the buff.</summary>
    public enum BuffType
    {
        PermanentBuff,
        DurationBuff,
        AttackStackBuff,
        TimerStackBuff,
        NoHitTimerBuff,
        NoSkillTimerBuff,
    }
}
