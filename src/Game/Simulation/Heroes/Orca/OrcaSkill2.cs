/*
 * Strikes the lane ahead in one go: OnUse turns Orca and pays through the base, runs Strike on the
 * foes found, reports them through AfterUse and then readies the passive.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Breaking Wave: hurts, weakens and slows everybody before Orca and throws them back.</summary>
public sealed class OrcaSkill2(Orca orca) : BaseSkill(orca, SkillType.Skill2, SkillTargetType.AOETarget)
{
    [FromContent] public float rawDamage, bonusDamage, slowIntensity, reducePhysicalDefenseIntensity, hitLength, hitWidth, knockbackRange;
    [FromContent] public int slowDuration, reducePhysicalDefenseDuration, knockbackDuration, stunDuration;

    public override float Reach => hitLength;
    public override float AimWidth => hitWidth;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        targets.Clear();
        orca.isSkilling = true;
        orca.anim?.Fire(ActionNames.Skill2);
        // The lane follows Orca's current facing, so it must be read after base.OnUse has turned
        // her.
        foreach (var unit in FoesTouching(LaneAhead)) Strike(unit);
        AfterUse();
        // AfterUse comes first because its ReportHits drops removed units from targets; if none is
        // left, the passive isn't readied.
        if (targets.Count > 0) orca.passiveSkill.SetActiveSkill();
    }

    void Strike(LivingEntity unit)
    {
        HitPhysically(unit, bonusDamage, rawDamage);
        unit.AddUniqueBuff(new PhysicalDefenseBuff(BuffID_Orca_Skill2PhysicalDefenseDown, unit, reducePhysicalDefenseIntensity, 0, reducePhysicalDefenseDuration));
        orca.Hinder(MoveSpeedBuff.ByPercent(BuffID_Orca_Skill2Slow, unit, slowIntensity, slowDuration));
        // The throw is measured from the unit, not from Orca: with a range of 3, a unit 2 ahead of
        // her is sent to 5.
        var away = Turn.Unit(unit.Object.Position - orca.Object.Position);
        orca.Hinder(new KnockbackDebuff(unit, unit.Object.Position + away * knockbackRange, knockbackDuration, stunDuration));
    }
}
