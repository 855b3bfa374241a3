/*
 * Swaps Derade's shot for a stronger one and adds damage to a limited number of normal hits. Begin
 * listens for the moment before damage is worked out and changes the shot and its looks; End puts
 * them back. It ends when its time or its count of hits runs out, whichever is first.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Derade's loaded shots. Critical ones neither count nor gain.</summary>
public sealed class DeradeBonusDamageBuff(Derade derade, int duration, float rawDamage, float bonusAD, int maxAttackCount)
    : DurationBuff(BuffID_Derade_Skill1BuffBonusDamage, derade, duration, removeWhenDead: false)
{
    /// <summary>
    /// The shot that was in use at the start, kept for End.
    /// </summary>
    Template? originalAttackEntity;
    int attackCount;

    protected override void Begin()
    {
        Listen(derade.onChangeVaribleBeforeCalDamageCallback, OnChangeVarible);
        (originalAttackEntity, derade.attackEntityPrefab) = (derade.attackEntityPrefab, derade.attackEntityUpgradePrefabs);
        derade.anim?.Set(ActionNames.IsEmpowered, true);
        derade.Player?.RpcUpdateHeroHitVfx(deradeSkill1HitVfx);
    }

    protected override void End()
    {
        derade.attackEntityPrefab = originalAttackEntity;
        derade.anim?.Set(ActionNames.IsEmpowered, false);
        derade.Player?.RpcUpdateHeroHitVfx(deradeHitVfx);
    }

    void OnChangeVarible(LivingEntity target, DamageType damageType)
    {
        if (damageType is not (DamageType.Normal_Physical_Damage or DamageType.Normal_Magical_Damage)) return;
        (derade.additionPercent, derade.additionDamage) = (bonusAD, rawDamage);
        // The bonus is set before this check, so the last hit still gets it: with a maximum of 3,
        // the third is strengthened and then ends the buff.
        if (++attackCount >= maxAttackCount) OnBuffExpire();
    }
}
