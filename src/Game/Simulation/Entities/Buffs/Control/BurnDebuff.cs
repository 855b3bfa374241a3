/*
 * Each tick, UpdateBuff first ends the buff on an unhindered owner, then burns when the countdown
 * stands on a multiple of five, then lets the base class count down. Burn deals the damage in the
 * attacker's name and shows the fire.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Burns its owner four times a second, by a flat amount and by a fraction of its maximum health.</summary>
public class BurnDebuff : DurationBuff
{
    const int TicksBetweenBurns = 5;
    const float SecondsBetweenBurns = TicksBetweenBurns / TickRate;

    readonly LivingEntity attacker;
    readonly float damagePerSec, damagePercentBaseOnHpPerSec;

    public BurnDebuff(int id, LivingEntity owner, LivingEntity attacker, int duration, float damagePerSec, float damagePercentBaseOnHpPerSec)
        : base(id, owner, duration, removeWhenDead: true)
    {
        (this.attacker, this.damagePerSec, this.damagePercentBaseOnHpPerSec) = (attacker, damagePerSec, damagePercentBaseOnHpPerSec);
        abnormalStatusType = AbnormalStatusType.Burn;
    }

    protected override string SharedEffect => BuffLooks.FireOf(buffID);

    public override void UpdateBuff()
    {
        if (owner.IsUnhindered)
        {
            OnBuffExpire();
            return;
        }
        // Tested before the countdown, so a duration of 20 burns at 20, 15, 10 and 5 and ends at 0
        // without a fifth burn.
        if (durationTick % TicksBetweenBurns == 0 && !owner.IsDead) Burn();
        // A deadly burn ends this buff through removeWhenDead, and then nothing is left to count.
        if (IsHeld) base.UpdateBuff();
    }

    void Burn()
    {
        // Both rates are per second and a burn takes a quarter: 2000 maximum health at 2 percent
        // gives 10, and 40 flat gives 10 more.
        var damage = owner.GetCalculatedStats(StatsType.maxHealth) * damagePercentBaseOnHpPerSec * SecondsBetweenBurns / 100 + damagePerSec * SecondsBetweenBurns;
        attacker.DealPhysical(owner, percent: 0, damage, DamageType.Overtime_True_Damage);
        owner.netController?.RpcSpawnBurnVFX(SharedEffect, durationTick / TickRate, SharedEffect);
    }
}
