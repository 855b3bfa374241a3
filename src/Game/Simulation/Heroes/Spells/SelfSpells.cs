/*
 * Holds the spells that need no chosen target: they act on the caster and, for the heal, on allies
 * nearby. Each class supplies only Cast, which Spell.OnUse calls once the cooldown allows it,
 * followed by AfterUse. The lasting work is left to buffs built from the content values, and only
 * HealSpell changes health directly.
 */
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Every hero's own: health and mana come back over a few seconds.</summary>
public sealed class RecoverySpell(LivingEntity owner) : Spell(owner, isRecovery: true)
{
    [FromContent] public int recoveryDuration;
    [FromContent] public float recoveryIntensity;

    protected override void Cast()
    {
        owner.AddUniqueBuff(new RecoveryHpBuff(BuffID_Recovery_RecoveryHpBuff, owner, recoveryDuration, healingPerSec: 0, recoveryIntensity, timeSecToHealing: 1, isShowNotic: true));
        // Shares duration and intensity with the health buff, so a change in the content moves
        // both.
        owner.AddUniqueBuff(new RecoveryMpBuff(BuffID_Recovery_RecoveryMpBuff, owner, recoveryDuration, healingPerSec: 0, recoveryIntensity));
    }
}

/// <summary>Heals the hero twice and each friend around once, and hastens them all for a moment.</summary>
public sealed class HealSpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public float healIntensity;
    [FromContent] public float moveSpeedIntensity;
    [FromContent] public int moveSpeedDuration;

    protected override void Cast()
    {
        // The caster is healed outright, so he gets this even when the search below finds nobody.
        Heal(owner);
        // SharedRewardRadius is taken off skillRadius before the search. The dead are left out
        // here because Heal would raise their health unchecked.
        foreach (var friend in LivingEntity.GetHeroesOfAlliesInRadius(owner.Scene, owner.Object.Position, owner.fraction, skillRadius - SharedRewardRadius))
            if (!friend.IsDead) Heal(friend);
    }

    void Heal(LivingEntity friend)
    {
        // Sent through the friend's own Player; a hero without one is healed all the same.
        friend.Player?.RpcHeroSpawnVfx(fastHealVfxPrefabPath, friend.Object, 1, hasToSetNullParent: false, isTrackingVfx: false);
        // A share of the friend's maximum health, scaled by the caster's healing rate: 2000 * 10 /
        // 100 * 1.2 = 240.
        friend.Health += friend.GetCalculatedStats(StatsType.maxHealth) * healIntensity / 100 * owner.GetCalculatedStats(StatsType.healingRate);
        friend.AddUniqueBuff(new MoveSpeedBuff(BuffID_Heal_MoveSpeedUpBuff, friend, 0, moveSpeedIntensity, moveSpeedDuration));
    }
}

/// <summary>Walks faster for a while.</summary>
public sealed class SprintSpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public float moveSpeedIntensity;
    [FromContent] public int moveSpeedDuration;

    protected override void Cast()
    {
        // The effect's length is fixed and does not follow moveSpeedDuration.
        Player?.RpcSpeedVFX(10);
        owner.AddUniqueBuff(new MoveSpeedBuff(BuffID_Sprint_MoveSpeedUpBuff, owner, 0, moveSpeedIntensity, moveSpeedDuration));
    }
}

/// <summary>Stands firmer and strikes faster for a while.</summary>
public sealed class RoarSpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public float resistanceIntensity;
    [FromContent] public float attackSpeedIntensity;
    [FromContent] public int duration;

    protected override void Cast()
    {
        // Also fixed, while duration from the content governs both buffs below.
        ShowEffect(roarVfxPrefabPath, seconds: 6);
        owner.AddUniqueBuff(new ResistanceBuff(BuffID_Roar_ResistanceUpBuff, owner, resistanceIntensity, duration));
        owner.AddUniqueBuff(new AttackSpeedBuff(BuffID_Roar_AttackSpeedUpBuff, owner, attackSpeedIntensity, duration));
    }
}

/// <summary>Cleanses debuffs and grants a moment of immunity. The one spell that works while he is stunned.</summary>
public sealed class PurifySpell(LivingEntity owner) : Spell(owner)
{
    [FromContent] public int immueAbnormalStatusDuration;

    protected override void Cast()
    {
        Player?.RpcPurifyVFX();
        // Cast removes no debuff itself; the buff has to do the cleansing as well as the immunity.
        owner.AddUniqueBuff(new PurifyBuff(BuffID_ImmuneAbnormalStatus, owner, immueAbnormalStatusDuration));
    }
}
