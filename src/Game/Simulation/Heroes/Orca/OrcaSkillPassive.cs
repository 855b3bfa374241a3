/*
 * Keeps a wait that attacks restart, and spends the readied blow on the next attack. Install
 * starts the timer and subscribes to Orca's attacks; the timer's callback or another of her skills
 * calls SetActiveSkill, and OnAttack then runs Strike. The isActive flag decides whether the blow
 * is ready, while ShowWait merely tells the player.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Blue Dagger: after a pause or a skill's hit, Orca's next attack hits harder and slows. It is ready while active.</summary>
public sealed class OrcaSkillPassive(Orca orca) : BaseSkill(orca, SkillType.Passive, SkillTargetType.Default)
{
    [FromContent] public float rawDamage, bonusAD, slowIntensity;
    [FromContent] public int timeToActive, debuffSlowDuration;

    NoHitTimerBuff noHitTimerBuff = null!;

    public override void SetActiveSkill()
    {
        // Both flags are set together because a skill's hit can ready the blow before the timer
        // has run out.
        isActive = noHitTimerBuff.isActive = true;
        if (!orca.IsDead) Player?.RpcCreateOrcaBlueDaggerBuffVFX();
        ShowWait(0);
    }

    protected override void Install()
    {
        // The base constructor left this true, which would give the first attack the blow without
        // a wait.
        isActive = false;
        noHitTimerBuff = new NoHitTimerBuff(BuffID_Orca_PassiveSkill, orca, timeToActive);
        noHitTimerBuff.onActiveCallback.Add(SetActiveSkill);
        orca.AddUniqueBuff(noHitTimerBuff);
        orca.onDealNormalDamageCallback.Add(OnAttack);
        Player?.TargetSendAddBuffMiniportrait(
            null, BuffID_Orca_PassiveSkill, isStackBuff: false, isCountdownBuff: true, isActiveAfterCooldown: false, isActive: false, timeToActive);
        ShowWait(timeToActive);
    }

    void OnAttack(List<LivingEntity> struck, DamageType type)
    {
        if (struck.Count == 0 || orca.isCalDamage) return;
        if (isActive) Strike(struck);
        // The wait restarts even if the blow wasn't ready, but not for an attack that the check
        // above turned away.
        noHitTimerBuff.ResetTimer();
        ShowWait(timeToActive);
    }

    void Strike(List<LivingEntity> struck)
    {
        foreach (var unit in struck)
        {
            orca.DealPhysical(unit, bonusAD, rawDamage, DamageType.Normal_Physical_Damage);
            orca.Hinder(MoveSpeedBuff.ByPercent(BuffID_Orca_SlowDebuff, unit, slowIntensity, debuffSlowDuration));
        }
        (orca.isCalDamage, isActive) = (true, false);
        Player?.RpcRemoveOrcaBlueDaggerBuff();
        Player?.RpcDestroyVfx(orcaBlueDaggerPassiveVFXPath);
    }

    void ShowWait(int ticks) => Player?.TargetSendCountdownTimerBuffMiniPortait(null, BuffID_Orca_PassiveSkill, ticks);
}
