namespace Tidehold.Game.Simulation;

/// <summary>Gives its owner mana once a second: a flat amount and a percentage of the maximum.</summary>
public class RecoveryMpBuff(int id, LivingEntity owner, int duration, float healingPerSec, float healingPercentPerSec)
    : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    public override void UpdateBuff()
    {
        if (durationTick % ConstantParameter.TicksASecond == 0)
        {
            owner.Mana += healingPerSec;
            owner.Mana += owner.GetCalculatedStats(StatsType.maxMana) * healingPercentPerSec / 100;
        }
        base.UpdateBuff();
    }
}
