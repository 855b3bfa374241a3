using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Under the Water: Orca is unseen and fast until she strikes or the time is up.</summary>
public sealed class OrcaSkillUltimate(Orca orca) : BaseSkill(orca, SkillType.SkillUltimate, SkillTargetType.NoTarget)
{
    /// <summary>Her plunge is seen for a moment.</summary>
    const float SecondsToVanish = 0.05f;

    [FromContent] public float moveSpeedUpIntensity, moveSpeedUpIntensityAfter, physicalAttackUpIntensityAfter;
    [FromContent] public int moveSpeedUpDuration, moveSpeedUpDurationAfter, physicalAttackUpDurationAfter;

    /// <summary>The dive lasts as long as this does.</summary>
    MoveSpeedBuff? moveSpeedUpBuff;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        // A blow still on its way would end the dive that begins.
        orca.isAttackMovement = false;
        orca.anim?.Fire(ActionNames.Ultimate);
        var dive = MoveSpeedBuff.ByPercent(BuffID_Orca_UltimateSkill_MovSpeedPre, orca, moveSpeedUpIntensity, moveSpeedUpDuration);
        dive.onIsExpireCallback.Add(Surface);
        orca.AddUniqueBuff(moveSpeedUpBuff = dive);
        orca.After(SecondsToVanish, () => OrcaUltimateAddInvisibility(dive));
        SetUsable(false);
        AfterUse();
    }

    protected override void Install()
    {
        orca.onDealNormalDamageFirstCallback.Add((struck, _) =>
        {
            if (struck.Count > 0) OnExitInvisibility();
        });
        orca.onUseSkillCallBack.Add((_, _, name) =>
        {
            if (name != skillName) OnExitInvisibility();
        });
        orca.onUseSkillItemCallback.Add(OnExitInvisibility);
    }

    /// <summary>Does nothing when the dive is over already.</summary>
    void OrcaUltimateAddInvisibility(MoveSpeedBuff dive) => dive.AddCompanion(new InvisibilityBuff(BuffID_Invisibility, orca, moveSpeedUpDuration));

    void OnExitInvisibility() => moveSpeedUpBuff?.OnBuffExpire();

    void Surface()
    {
        orca.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Orca_UltimateSkill_MovSpeedPost, orca, moveSpeedUpIntensityAfter, moveSpeedUpDurationAfter));
        orca.AddUniqueBuff(new PhysicalDamageBuff(BuffID_Orca_UltimateSkill_AttackDamageUP, orca, physicalAttackUpIntensityAfter, 0, physicalAttackUpDurationAfter));
        SetUsable(true);
    }
}
