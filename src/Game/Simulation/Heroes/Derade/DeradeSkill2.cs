/*
 * Puts an attack speed buff and a walking speed buff on Derade in one use. Each has its own id,
 * strength and duration, so one may run out before the other.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Steady Flame: Derade shoots and walks faster, without stopping for it.</summary>
public sealed class DeradeSkill2(Derade derade) : BaseSkill(derade, SkillType.Skill2, SkillTargetType.NoTarget, isStopWhenUse: false)
{
    [FromContent] public float attackSpeedUpBuffIntensity, moveSpeedUpBuffIntensity;
    [FromContent] public int attackSpeedUpBuffDuration, moveSpeedUpBuffDuration;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        derade.anim?.Fire(ActionNames.Skill2);
        // The effect is timed by the walking buff, with ticks turned into seconds, and not by the
        // attack buff.
        derade.ShowEffect(deradePassiveVfxPrefabPath, moveSpeedUpBuffDuration / TickRate);
        derade.AddUniqueBuff(new AttackSpeedBuff(BuffID_Derade_Skill2BuffAttackSpeedUp, derade, attackSpeedUpBuffIntensity, attackSpeedUpBuffDuration));
        derade.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Derade_Skill2BuffMoveSpeedUp, derade, moveSpeedUpBuffIntensity, moveSpeedUpBuffDuration));
        AfterUse();
    }
}
