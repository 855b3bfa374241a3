/*
 * Heals a living owner whenever the remaining ticks are a multiple of the interval, then lets
 * DurationBuff do its own update.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Heals its owner at intervals: a flat amount and a percentage of maximum health each time.</summary>
public class RecoveryHpBuff(int id, LivingEntity owner, int duration, float healingPerSec, float healingPercentPerSec, int timeSecToHealing, bool isShowNotic)
    : DurationBuff(id, owner, duration, removeWhenDead: false)
{
    public static RecoveryHpBuff OnePercentASecond(int id, LivingEntity owner, int duration) =>
        new(id, owner, duration, healingPerSec: 0, healingPercentPerSec: 1, timeSecToHealing: 1, isShowNotic: true);

    protected override string? SharedEffect => recoveryVfxPrefabPath;

    public override void UpdateBuff()
    {
        // The tick is tested before the base update, so it is the value this update started with.
        // The interval is a divisor and must not be zero.
        if (!owner.IsDead && durationTick % (timeSecToHealing * TicksASecond) == 0) Heal();
        base.UpdateBuff();
    }

    protected override void Begin()
    {
        if (isShowNotic) owner.Player?.TargetSendTextAlert(null, "Recovery HP and Mana");
        if (!owner.IsDead) owner.ShowEffect(recoveryVfxPrefabPath);
    }

    /// <summary>
    /// The full amounts are given once per interval and aren't multiplied by its length. With 2000
    /// maximum health, 1 percent and a rate of 1, each call adds 20.
    /// </summary>
    void Heal()
    {
        var rate = owner.GetCalculatedStats(StatsType.healingRate);
        owner.Health += healingPerSec * rate;
        owner.Health += owner.GetCalculatedStats(StatsType.maxHealth) * healingPercentPerSec / 100 * rate;
    }
}
