namespace Tidehold.Game.Simulation;

/// <summary>
/// The callbacks through which skills, items and buffs take part. Subscribers run in the order of subscription and take
/// themselves off when they end.
/// </summary>
public partial class LivingEntity
{
    /// <summary>A hero's normal attack begins its hit. (targets)</summary>
    public readonly Callbacks<List<LivingEntity>> onBeginAttackCallback = new();

    /// <summary>A normal attack hits, after the first ones and before its damage. (targets, type)</summary>
    public readonly Callbacks<List<LivingEntity>, DamageType> onDealNormalDamageCallback = new();

    /// <summary>A normal attack hits: first of all. (targets, type)</summary>
    public readonly Callbacks<List<LivingEntity>, DamageType> onDealNormalDamageFirstCallback = new();

    /// <summary>Before the unit's damage is computed; may change its percent and flat parts. (receiver, type)</summary>
    public readonly Callbacks<LivingEntity, DamageType> onChangeVaribleBeforeCalDamageCallback = new();

    /// <summary>Damage to the unit was computed; may change the attacker's <see cref="damageDeal"/>. (attacker, damage, type)</summary>
    public readonly Callbacks<LivingEntity, float, DamageType> onCalBeforeGetDamageCallback = new();

    /// <summary>The unit's damage was computed; may change <see cref="damageDeal"/>. (receiver, damage, type)</summary>
    public readonly Callbacks<LivingEntity, float, DamageType> onCalBeforeDealDamageCallback = new();

    /// <summary>Before the unit loses health. (attacker, damage left after the shields, type)</summary>
    public readonly Callbacks<LivingEntity, float, DamageType> onCalledBeforeGetDamage = new();

    /// <summary>The unit lost health. (attacker, damage before the shields, type)</summary>
    public readonly Callbacks<LivingEntity, float, DamageType> onGetDamageCallback = new();

    /// <summary>The unit dealt damage; not for reflected and lasting damage. (receiver, damage, type)</summary>
    public readonly Callbacks<LivingEntity, float, DamageType> onDealDamageCallback = new();

    /// <summary>(targets, mana used, skill name)</summary>
    public readonly Callbacks<List<LivingEntity>, float, string> onUseSkillCallBack = new();

    /// <summary>The hero's player moves it.</summary>
    public readonly Callbacks onMoveCallback = new();

    public readonly Callbacks onEntityLevelUpCallback = new();
    public readonly Callbacks onCallbackEverySec = new();

    /// <summary>The hero uses an item's skill or starts a recall.</summary>
    public readonly Callbacks onUseSkillItemCallback = new();

    /// <summary>Once in each life.</summary>
    public readonly Callbacks onEntityDeadCallback = new();

    /// <summary>The stat blocks changed: a buff, an item, a level.</summary>
    public readonly Callbacks onStatsChangeCallback = new();

    public readonly Callbacks onWarpDoneCallback = new();

    /// <summary>The unit stuns, slows or otherwise hinders another. (receiver, status)</summary>
    public readonly Callbacks<LivingEntity, AbnormalStatusType> onAssignAbnormalStatusCallback = new();

    /// <summary>The unit was killed, once in each life. (killer)</summary>
    public readonly Callbacks<LivingEntity> onKilledCallback = new();

    /// <summary>The hero helped to kill. (the dead hero)</summary>
    public readonly Callbacks<LivingEntity> onAssistCallback = new();

    /// <summary>The hero killed. (the dead hero)</summary>
    public readonly Callbacks<LivingEntity> onKillCallback = new();

    /// <summary>After the damage of a normal attack. (targets, type)</summary>
    public readonly Callbacks<List<LivingEntity>, DamageType> onAfterDealNormalDamageCallback = new();
}
