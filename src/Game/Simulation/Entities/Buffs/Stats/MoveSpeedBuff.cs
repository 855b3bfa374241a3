
namespace Tidehold.Game.Simulation;

/// <summary>Makes its owner faster or slower.</summary>
public class MoveSpeedBuff : StatBuff
{
    public MoveSpeedBuff(int id, LivingEntity owner, float moveSpeedAdditionStat, float moveSpeedMultipierStat, int duration)
        : base(StatsType.walkSpeed, id, owner, moveSpeedAdditionStat, moveSpeedMultipierStat, duration)
    {
        if (moveSpeedAdditionStat < 0 || moveSpeedMultipierStat < 0) MarkAsHarm(AbnormalStatusType.Slow);
    }

    protected override void Begin()
    {
        if (abnormalStatusType == AbnormalStatusType.Slow) owner.Player?.TargetSendTextAlert(null, "Slow down");
    }
}
