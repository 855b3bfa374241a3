/*
 * Counts Tazia's attacks and spends a full charge on a slash that throws the struck units up.
 * OnUseSkill runs from the callback at the start of the damage and spends the charge, OnStackUp
 * runs after the attack and adds to it, and Decay empties it when the no-hit timer fires. While
 * her first skill empowers her, Slash merges that skill's damage into its own and reports back
 * through OnSlash. Whatever changes the stack must call ShowCharge, or the player sees an old
 * gauge.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Fourth Swing: attacks charge a slash that throws foes into the air.</summary>
public sealed class TaziaSkillPassive(Tazia tazia) : BaseSkill(tazia, SkillType.Passive, SkillTargetType.Default)
{
    [FromContent] public float rawDamage, bonusAD;
    [FromContent] public int maxStack, decayDelay, knockUpDuration;

    AttackStackBuff attackStackBuff = null!;
    NoHitTimerBuff noHitTimerBuff = null!;

    protected override void Install()
    {
        attackStackBuff = new AttackStackBuff(BuffID_Tazia_PassiveAttackStackBuff, tazia, maxStack, minimumStackToActive: maxStack, stackUpPerAttack: 1);
        noHitTimerBuff = new NoHitTimerBuff(BuffID_Tazia_PassiveNoHitTimerBuff, tazia, decayDelay);
        noHitTimerBuff.onActiveCallback.Add(Decay);
        tazia.AddUniqueBuff(attackStackBuff);
        tazia.AddUniqueBuff(noHitTimerBuff);
        tazia.onDealNormalDamageFirstCallback.Add(OnUseSkill);
        tazia.onAfterDealNormalDamageCallback.Add(OnStackUp);
        ShowCharge();
    }

    void OnStackUp(List<LivingEntity> struck, DamageType type)
    {
        noHitTimerBuff.ResetTimer();
        if (!attackStackBuff.isActive) attackStackBuff.OnAttack();
        ShowCharge();
    }

    void Decay()
    {
        // The charge is kept while she waits for the attack animator.
        if (tazia.waitForAttackAnimator) return;
        attackStackBuff.OnResetStack(0);
        ShowCharge();
    }

    void OnUseSkill(List<LivingEntity> struck, DamageType type)
    {
        // If this attack's damage is already dealt, the charge stays for a later one.
        if (!attackStackBuff.isActive || tazia.isCalDamage) return;
        // The end of this same attack adds one.
        attackStackBuff.OnResetStack(-1);
        Player?.TargetSendScreenShake(null, shakingSec: 0.5f, intensity: 0.5f);
        tazia.ShowEffect(taziaSlashPassiveVfxPrefabPath, seconds: 2, isLeftBehind: true);
        if (struck.Count > 0) Slash(struck);
        // Set only after Slash, which still reads it; from here on the first skill adds no damage
        // to this attack.
        tazia.isCalDamage = true;
        ShowCharge();
    }

    void Slash(List<LivingEntity> struck)
    {
        // The slash would take the attack from Vizovur Azuvur's charge, so it sets that off first.
        (tazia.GetBuffByID(BuffID_PandoraLegacy_MainPassive) as IChargedAttack)?.Discharge(struck);
        var empowerment = tazia.IsEmpowered ? (TaziaSkill1)tazia.skill1 : null;
        // The higher percentage counts, but the flat parts add up: 50 and 30 percent with 100 and
        // 40 raw give 50 percent and 140.
        var (percent, flat) = empowerment == null ? (bonusAD, rawDamage) : (MathF.Max(bonusAD, empowerment.bonusAD), rawDamage + empowerment.rawDamage);
        foreach (var unit in struck)
        {
            // The flag was clear when OnUseSkill began, so if it is set here, something during the
            // slash has set it. An empowered slash then deals no damage, a plain one still does,
            // and the throw follows in both cases.
            if (empowerment == null || !tazia.isCalDamage) tazia.DealPhysical(unit, percent, flat, DamageType.Normal_Physical_Damage);
            tazia.Hinder(new KnockUpDebuff(unit, knockUpDuration, stunDuration: knockUpDuration));
        }
        // OnUseSkill calls Slash only with somebody struck, so there is a first unit.
        empowerment?.OnSlash(struck[0], percent, flat);
    }

    void ShowCharge()
    {
        // The stack stands at -1 between a slash and the end of its attack, which the gauge shows
        // as 0.
        var stack = Math.Max(attackStackBuff.stack, 0);
        Player?.RpcSendTaziaPassiveGauge(tazia.Object, stack, maxStack);
        // Removed and added anew so that the countdown starts over; an empty charge shows no icon.
        Player?.TargetSendRemoveBuffMiniportrait(null, BuffID_Tazia_PassiveAttackStackBuff);
        if (stack > 0) Player?.TargetSendAddBuffCountdownToRemoveMiniportrait(null, BuffID_Tazia_PassiveAttackStackBuff, decayDelay);
    }
}
