/*
 * Dashes and, in the same use, gives Derade the buff that strengthens his next hits. The buff is
 * added before the dash starts, and DeradeBonusDamageBuff does the rest, including the count of
 * hits.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Sidestep: a dash that loads Derade's next shots.</summary>
public sealed class DeradeSkill1(Derade derade) : DashSkill(derade, SkillType.Skill1)
{
    [FromContent] public float rawDamage, bonusAD;
    [FromContent] public int deradeBonusDamageBuffDuration, maxAttackCount;

    public override void OnUse(Vector3 indicator)
    {
        base.OnUse(indicator);
        derade.ShowEffect(deradeSkill1Dash, seconds: 1);
        // Stays on the ground where the dash began, while he moves on.
        derade.ShowEffect(deradeSkill1DashFloor, seconds: 1, isLeftBehind: true);
        derade.anim?.Fire(ActionNames.Skill1);
        derade.AddUniqueBuff(new DeradeBonusDamageBuff(derade, deradeBonusDamageBuffDuration, rawDamage, bonusAD, maxAttackCount));
        Dash();
        AfterUse();
    }
}
