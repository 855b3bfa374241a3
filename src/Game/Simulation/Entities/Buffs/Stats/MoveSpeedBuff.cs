/*
 * Changes walking speed through StatBuff and treats a loss of speed as a slow, which the owner's
 * player is told about when it begins.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Makes its owner faster or slower.</summary>
public class MoveSpeedBuff : StatBuff
{
    public MoveSpeedBuff(int id, LivingEntity owner, float moveSpeedAdditionStat, float moveSpeedMultipierStat, int duration)
        : base(StatsType.walkSpeed, id, owner, moveSpeedAdditionStat, moveSpeedMultipierStat, duration)
    {
        // One negative number is enough: a flat gain of 5 with -20 percent still counts as a slow.
        if (moveSpeedAdditionStat < 0 || moveSpeedMultipierStat < 0) MarkAsHarm(AbnormalStatusType.Slow);
    }

    /// <summary>
    /// The sign sets the direction: -20 slows and is marked as harm, 20 speeds up.
    /// </summary>
    public static MoveSpeedBuff ByPercent(int id, LivingEntity owner, float percent, int duration) =>
        new(id, owner, moveSpeedAdditionStat: 0, percent, duration);

    /// <param name="amount">In points of the stat.</param>
    public static MoveSpeedBuff ByAmount(int id, LivingEntity owner, float amount, int duration) =>
        new(id, owner, amount, moveSpeedMultipierStat: 0, duration);

    protected override void Begin()
    {
        if (abnormalStatusType == AbnormalStatusType.Slow) owner.Player?.TargetSendTextAlert(null, "Slow down");
    }
}
