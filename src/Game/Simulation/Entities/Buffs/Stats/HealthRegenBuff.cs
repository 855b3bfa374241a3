using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Strengthens all healing that its owner receives, or cuts it.</summary>
public class HealthRegenBuff : StatBuff
{
    readonly float reduceHealthRegenInUse;

    public HealthRegenBuff(int id, LivingEntity owner, float healthRegenMultipierStat, int duration)
        : base(StatsType.healingRate, id, owner, 0, healthRegenMultipierStat, duration)
    {
        reduceHealthRegenInUse = healthRegenMultipierStat;
        if (healthRegenMultipierStat < 0) MarkAsHarm(AbnormalStatusType.ReduceHealthRegen);
    }

    protected override void Begin()
    {
        owner.maxReduceHealthRegen = OldestTier() ?? reduceHealthRegenInUse;
        if (owner.multiplierStats[StatsType.healingRate] < 0) owner.Player?.RpcSendHealReductionStatus(true);
    }

    protected override void End()
    {
        owner.maxReduceHealthRegen = OldestTier() ?? 0;
        if (owner.multiplierStats[StatsType.healingRate] >= 0) owner.Player?.RpcSendHealReductionStatus(false);
    }

    /// <summary>The graded reductions add up, but healing falls no lower than the one that was there first allows.</summary>
    float? OldestTier()
    {
        foreach (var buff in owner.appliedBuff)
            switch (buff.buffID)
            {
                case BuffID_ReduceHealthRegenDebuff70: return -70;
                case BuffID_ReduceHealthRegenDebuff60: return -60;
                case BuffID_ReduceHealthRegenDebuff50: return -50;
                case BuffID_ReduceHealthRegenDebuff40: return -40;
                case BuffID_ReduceHealthRegenDebuff30: return -30;
            }
        return null;
    }
}
