using System.Diagnostics.CodeAnalysis;
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>The normal attack: when one begins, whom its blow hits and how.</summary>
public partial class HeroBase
{
    /// <summary>A chase ends beyond the detection distance, less the margin, times the factor of the hero's attack type.</summary>
    const float ChaseMargin = 6, VisionDetectOffsetMelee = 2, VisionDetectOffsetRange = 1.75f;

    /// <summary>Those in reach when a melee swing begins.</summary>
    public List<LivingEntity> meleeAttackTargets = [];

    /// <summary>Whom the swing is meant for.</summary>
    public LivingEntity? meleeAttackTarget
    {
        get => field.Live();
        set;
    }

    /// <inheritdoc cref="meleeAttackTarget"/>
    public LivingEntity? rangeAttackTarget
    {
        get => field.Live();
        set;
    }

    /// <summary>
    /// <see cref="LeapsOfBoth"/> as it was when the swing began. Until it changes, the blow hits the target wherever he has
    /// walked. Null if he was in a leap at that moment.
    /// </summary>
    int? leapsBeforeSwing;

    bool IsMelee => attackType == AttackType.Melee;
    float ChaseDistance => (detectionDistance - ChaseMargin) * (IsMelee ? VisionDetectOffsetMelee : VisionDetectOffsetRange);

    /// <summary>Asked to attack somebody, or whoever was the target before. False: not now.</summary>
    public bool AttackResponseManager(string? tagType, SceneObject? target)
    {
        if (target != null)
        {
            var unit = target.Get<LivingEntity>();
            if (unit == null || unit.fraction != fraction) attackTarget = unit;
        }
        if (noCommandTick > 0 || isAttacking || waitForAttackAnimator || !MayAct) return false;
        StartAttackState();
        return true;
    }

    public override void OnAttack(LivingEntity? target)
    {
        if (target == null)
        {
            StrikeAir();
            return;
        }
        var hit = !IsMelee ? [target] : meleeAttackTargets.Count > 0 ? meleeAttackTargets : OpponentsInReach();
        onBeginAttackCallback.Invoke(hit);
        var type = RollDamageType();
        if (IsMelee) Strike(hit, target is Tower, type);
        else Shoot(hit, target, type);
    }

    /// <summary>Hurts all of them that the hero's reach covers.</summary>
    public void AoeAttacK(List<LivingEntity> lvs, float damagePercent, float additive, DamageType damageType)
    {
        foreach (var unit in lvs)
            if (!unit.IsImmortal && IsWithinAttack(unit)) Hurt(unit, damagePercent, additive, damageType);
    }

    /// <summary>Whether the unit can be struck now, and the hero's side sees it.</summary>
    public bool CanAttack([NotNullWhen(true)] LivingEntity? unit) =>
        unit is { IsCanTargeted: true, IsInvisibility: false } && unit.IsSeenByFraction(fraction);

    /// <summary>Loses a target that can't be struck or seen any more, and gives up on one too far away.</summary>
    public void CheckHeroAttackTargetCanBeTarget()
    {
        if (attackTarget is not { } target) return;
        if (!CanAttack(target))
        {
            Player?.TargetSendClearAttackTarget(null);
            GiveUpTarget();
        }
        else if (DistanceTo(target) > ChaseDistance)
        {
            GiveUpTarget();
        }
    }

    public bool RollCritical() => Peer.Random.NextSingle() > 1 - GetCalculatedStats(StatsType.criticalRate) / 100;

    void GiveUpTarget()
    {
        attackTarget = null;
        agent?.ResetPath();
        Player?.RpcForceResetPath();
        state = LivingEntityState.Idle;
    }

    void StrikeAir()
    {
        onDealNormalDamageFirstCallback.Invoke([], DamageType.Normal_Physical_Damage);
        onDealNormalDamageCallback.Invoke([], DamageType.Normal_Physical_Damage);
        if (IsMelee || GetWeaponTranfrom() is not { } muzzle) return;
        SendShot(muzzle, target: null, land: null);
    }

    void Strike(List<LivingEntity> hit, bool isTower, DamageType type)
    {
        hit.RemoveAll(unit => !unit.IsLive() || (unit is Tower) != isTower || !CanAttack(unit) || !IsWithinAttack(unit));
        onDealNormalDamageFirstCallback.Invoke(hit, type);
        onDealNormalDamageCallback.Invoke(hit, type);
        if (!isCalDamage) AoeAttacK(hit, damagePercent: 100, additive: 0, type);
        onAfterDealNormalDamageCallback.Invoke(hit, type);
    }

    void Shoot(List<LivingEntity> hit, LivingEntity target, DamageType type)
    {
        if (GetWeaponTranfrom() is not { } muzzle) return;
        SendShot(muzzle, target, Land);

        void Land(LivingEntity struck)
        {
            onDealNormalDamageFirstCallback.Invoke(hit, type);
            onDealNormalDamageCallback.Invoke(hit, type);
            if (!isCalDamage && hit[0].IsLive()) Hurt(hit[0], percent: 100, flat: 0, type);
            onAfterDealNormalDamageCallback.Invoke(hit, type);
            isCalDamage = false;
        }
    }

    void Hurt(LivingEntity unit, float percent, float flat, DamageType type)
    {
        if (attackDamageType == AttackDamageType.Magical) DealMagical(unit, percent, flat, type);
        else DealPhysical(unit, percent, flat, type);
    }

    DamageType RollDamageType()
    {
        var isCritical = RollCritical();
        return attackDamageType == AttackDamageType.Magical
            ? isCritical ? DamageType.Normal_Critical_Magical_Damage : DamageType.Normal_Magical_Damage
            : isCritical ? DamageType.Normal_Critical_Physical_Damage : DamageType.Normal_Physical_Damage;
    }

    List<LivingEntity> OpponentsInReach()
    {
        var opponents = GetAllLivingEntitiesOfOpponentInRadius(Scene, Object.Position, fraction, normalStats[StatsType.attackRange] + 1, isAoe: false);
        if (attackTarget is { } target && !opponents.Contains(target)) opponents.Add(target);
        return opponents;
    }

    /// <summary>A blow hits whom it was meant for, whoever is in reach, and whoever's body reaches into the attack's circle.</summary>
    public bool IsWithinAttack(LivingEntity unit) => IsInReach(unit)
        || (unit == meleeAttackTarget && leapsBeforeSwing == LeapsOfBoth(unit))
        || (attackCollider?.Get<Collider>() is { } reach && unit.Object.Get<Collider>() is { } body && reach.Overlaps(body));

    /// <summary>Dashes, blinks and knockbacks of the hero and his foe.</summary>
    int LeapsOfBoth(LivingEntity foe) => ForcedMoves + foe.ForcedMoves;
}
