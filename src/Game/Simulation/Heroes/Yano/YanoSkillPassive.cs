/*
 * Hooks Yano's damage, kill and assist callbacks in Install and does its work from them. Damage
 * dealt or taken restarts a calm timer and removes the speed buff that the timer grants when it
 * becomes active. A normal attack is split into two hits, one of them true damage, and
 * yano.isCalDamage marks it as done. Kills and assists reset the cooldowns of skill1 and skill2.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Nobody There: part of each attack is true damage, calm makes him faster, and a kill readies his skills.</summary>
public sealed class YanoSkillPassive(Yano yano) : BaseSkill(yano, SkillType.Passive, SkillTargetType.Default)
{
    [FromContent] public float percentTrueDamage, moveSpeedIntensity;
    [FromContent] public int calmDelay;

    NoHitTimerBuff noHitTimerBuff = null!;

    /// <summary>
    /// The share left beside the true damage: with percentTrueDamage 20, an attack deals 80 percent
    /// as its own type and 20 percent as true damage.
    /// </summary>
    public float percentAD => 100 - percentTrueDamage;

    protected override void Install()
    {
        noHitTimerBuff = new NoHitTimerBuff(BuffID_Yano_Passive_NoHitTimerBuff, yano, calmDelay);
        // Hooked up before the buff is added, so no activation is missed. The speed buff is
        // Endless and lasts until OnResetTimer removes it.
        noHitTimerBuff.onActiveCallback.Add(() =>
            yano.AddUniqueBuff(MoveSpeedBuff.ByPercent(BuffID_Yano_Passive_MoveSpeedUpBuff, yano, moveSpeedIntensity, DurationBuff.Endless)));
        yano.AddUniqueBuff(noHitTimerBuff);
        yano.onDealDamageCallback.Add(OnResetTimer);
        yano.onGetDamageCallback.Add(OnResetTimer);
        yano.onDealNormalDamageCallback.Add(OnDealNormalDamage);
        yano.onKillCallback.Add(OnResetCooldownSkill1Skill2);
        yano.onAssistCallback.Add(OnResetCooldownSkill1Skill2);
    }

    void OnResetTimer(LivingEntity other, float damage, DamageType type)
    {
        noHitTimerBuff.ResetTimer();
        yano.RemoveBuff(BuffID_Yano_Passive_MoveSpeedUpBuff);
    }

    void OnDealNormalDamage(List<LivingEntity> struck, DamageType type)
    {
        if (struck.Count == 0) return;
        // The "or" belongs to the type pattern, so isCalDamage guards both attack types.
        if (!yano.isCalDamage && type is DamageType.Normal_Physical_Damage or DamageType.Normal_Critical_Physical_Damage)
        {
            var trueType = type == DamageType.Normal_Physical_Damage ? DamageType.Normal_True_Physical_Damage : DamageType.Normal_True_Critical_Physical_Damage;
            foreach (var unit in struck)
            {
                yano.DealPhysical(unit, percentAD, flat: 0, type);
                yano.DealPhysical(unit, percentTrueDamage, flat: 0, trueType);
            }
        }
        // Set for other damage types too, but not when nothing was struck, since that returns
        // above.
        yano.isCalDamage = true;
    }

    void OnResetCooldownSkill1Skill2(LivingEntity victim)
    {
        yano.skill1.ResetCooldown();
        yano.skill2.ResetCooldown();
        yano.ShowEffect(yanoPassiveVfxPrefabPath, seconds: 1);
    }
}
