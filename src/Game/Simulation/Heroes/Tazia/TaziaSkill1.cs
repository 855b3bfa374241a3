/*
 * Opens a window in which Tazia's normal attacks deal more, shield her and make her lunge. OnUse
 * adds the empowerment buff and starts the count, which OnAttack and the passive's OnSlash then
 * raise until OnAttack removes the buff. The ultimate is usable only between the two calls of
 * ShowEmpowered. The flag isCalDamage on Tazia is shared with the passive and keeps one attack
 * from being dealt twice.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Ember Edge: Tazia's next attacks lunge, hit harder and shield her. Only meanwhile can she leap.</summary>
public sealed class TaziaSkill1(Tazia tazia) : BaseSkill(tazia, SkillType.Skill1, SkillTargetType.NoTarget)
{
    static readonly int[] ShieldIds = [BuffID_Tazia_Skill1DamageShield1, BuffID_Tazia_Skill1DamageShield2, BuffID_Tazia_Skill1DamageShield3];

    [FromContent] public float rawDamage, bonusAD, laterShieldPercent;
    [FromContent] public int duration, attackMaxCount, shieldDuration;

    int attackCount;

    public override void OnUse(Vector3 indicator)
    {
        OnUse();
        var empowerment = new DurationBuff(BuffID_Tazia_Skill1DamageBuff, tazia, duration, removeWhenDead: false);
        // The same call that ends the empowered look takes the ultimate away again.
        empowerment.onIsExpireCallback.Add(() => ShowEmpowered(false));
        tazia.AddUniqueBuff(empowerment);
        ShowEmpowered(true);
        tazia.anim?.Fire(ActionNames.Skill1);
        attackCount = 0;
        AfterUse();
    }

    /// <summary>The passive's slash during the empowerment shields her too, and counts as one more attack.</summary>
    internal void OnSlash(LivingEntity target, float percent, float flat)
    {
        Shield(BuffID_Tazia_Skill1DamageShieldWithPassive, percent, flat, laterShieldPercent);
        attackCount++;
        tazia.Lunge(target);
    }

    protected override void Install() => tazia.onDealNormalDamageCallback.Add(OnAttack);

    void OnAttack(List<LivingEntity> struck, DamageType type)
    {
        if (!tazia.IsEmpowered) return;
        Player?.TargetSendScreenShake(null, shakingSec: 0.5f, intensity: 0.3f);
        if (struck.Count > 0) tazia.Lunge(struck[0]);
        // When the slash has already dealt this attack, the flag is set and the bonus is skipped,
        // as the slash has this skill's damage in it.
        if (!tazia.isCalDamage)
            foreach (var unit in struck) tazia.DealPhysical(unit, bonusAD, rawDamage, DamageType.Normal_Physical_Damage);
        tazia.isCalDamage = true;
        // Count 0 shields for the full amount, 1 and 2 for laterShieldPercent, and from 3 on there
        // is no id left. A slash raises the count too and so uses up a place.
        if (struck.Count > 0 && attackCount < ShieldIds.Length) Shield(ShieldIds[attackCount], bonusAD, rawDamage, attackCount == 0 ? 100 : laterShieldPercent);
        // An attack that struck nobody counts as well. A slash can carry the count past the
        // maximum, hence the comparison with >= and not ==.
        if (++attackCount >= attackMaxCount) tazia.RemoveBuff(BuffID_Tazia_Skill1DamageBuff);
    }

    /// <summary>A shield of a percentage of what the hit dealt before defences.</summary>
    void Shield(int id, float percent, float flat, float shieldPercent)
    {
        // With flat 50, percent 20, 200 physical damage and shieldPercent 50 it is (50 + 40) * 50
        // / 100 = 45.
        var amount = (flat + percent / 100 * tazia.GetCalculatedStats(StatsType.physicalDamage)) * shieldPercent / 100;
        tazia.AddUniqueBuff(new DamageShieldBuff(id, tazia, amount, shieldDuration));
    }

    void ShowEmpowered(bool isEmpowered)
    {
        tazia.anim?.Set(ActionNames.IsEmpowered, isEmpowered);
        tazia.skillUltimate.SetUsable(isEmpowered);
    }
}
