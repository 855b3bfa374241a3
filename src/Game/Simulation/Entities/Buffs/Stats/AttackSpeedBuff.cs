/*
 * Changes attack speed by percent; a negative percentage also makes it a debuff, which resistance
 * shortens as it is constructed.
 */
namespace Tidehold.Game.Simulation;

/// <summary>Quickens its owner's attacks, or slows them.</summary>
public class AttackSpeedBuff : StatBuff
{
    public AttackSpeedBuff(int id, LivingEntity owner, float attackSpeedMultipierStat, int duration)
        : base(StatsType.attackSpeed, id, owner, addition: 0, attackSpeedMultipierStat, duration)
    {
        if (attackSpeedMultipierStat < 0) MarkAsHarm(AbnormalStatusType.AttackSpeedDown);
    }
}
