namespace Tidehold.Game.Simulation;

/// <summary>Strengthens all healing that its owner receives, or cuts it.</summary>
public class HealthRegenBuff : StatBuff
{
    readonly float reduceHealthRegenInUse;

    public HealthRegenBuff(int id, LivingEntity owner, float healthRegenMultipierStat, int duration)
        : base(StatsType.healingRate, id, owner, addition: 0, healthRegenMultipierStat, duration)
    {
        reduceHealthRegenInUse = healthRegenMultipierStat;
        if (healthRegenMultipierStat < 0) MarkAsHarm(AbnormalStatusType.ReduceHealthRegen);
    }

    protected override void Begin()
    {
        owner.maxReduceHealthRegen = OldestGrade() ?? reduceHealthRegenInUse;
        if (owner.multiplierStats[StatsType.healingRate] < 0) owner.Player?.RpcSendHealReductionStatus(true);
    }

    protected override void End()
    {
        owner.maxReduceHealthRegen = OldestGrade() ?? 0;
        if (owner.multiplierStats[StatsType.healingRate] >= 0) owner.Player?.RpcSendHealReductionStatus(false);
    }

    /// <summary>The graded reductions add up, but healing falls no lower than the one that was there first allows.</summary>
    float? OldestGrade()
    {
        foreach (var buff in owner.appliedBuff)
            if (HealingCut.Of(buff.buffID) is { } grade) return -grade.Percent;
        return null;
    }
}
