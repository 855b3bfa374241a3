using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>The normal attack: a swing begins, its blow lands at a moment of the swing, a short pause follows.</summary>
public partial class HeroBase
{
    const float FastestSwing = 1.5f;
    const int TicksToFirstSwing = 80;

    /// <summary>The pause after a swing, at an attack speed of 100.</summary>
    const int AttackCooldownSpaceTick = 6;

    /// <summary>A chase ends beyond the detection distance, less the margin, times the factor of the hero's attack type.</summary>
    const float ChaseMargin = 6, VisionDetectOffsetMelee = 2, VisionDetectOffsetRange = 1.75f;

    /// <summary>Ticks in which the hero takes no new attack command.</summary>
    public int noCommandTick;

    /// <summary>Ticks until the swings begin anew with the first.</summary>
    public int resetAttackAnimationTimer;

    /// <summary>How much faster than normal the swing plays, and how much later in it the blow lands.</summary>
    public float animSpeedTimer = 1;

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

    /// <summary>What <see cref="LeapsOfBoth"/> told when the swing began: a target that only walks can't escape it. Null if he was leaping right then.</summary>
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
        isAttacking = true;
        StartAttackState();
        return true;
    }

    public void StartAttackState()
    {
        waitForAttackAnimator = true;
        PlaySwing(ConvertToAttackSpeedMultiplierAnim(GetCalculatedStats(StatsType.attackSpeed)));
        if (IsMelee)
        {
            meleeAttackTarget = attackTarget ?? meleeAttackTarget;
            meleeAttackTargets = OpponentsInReach();
            leapsBeforeSwing = attackTarget is { IsCarried: false } target ? LeapsOfBoth(target) : null;
        }
        else
        {
            rangeAttackTarget = attackTarget;
        }
        FaceTarget();
    }

    /// <summary>One tick of a swing.</summary>
    public void HeroAttackManager()
    {
        if (!waitForAttackAnimator)
        {
            isAttacking = false;
            if (agent != null) agent.IsStopped = false;
            noCommandTick = TicksBetweenAttacks();
            return;
        }
        if (agent != null) agent.IsStopped = true;
        if (attackHitSignal)
        {
            attackHitSignal = false;
            resetAttackAnimationTimer = TicksToFirstSwing;
            var meant = IsMelee ? meleeAttackTarget : rangeAttackTarget;
            OnAttack(attackTarget == null ? null : meant);
            isCalDamage = false;
        }
        FaceTarget();
    }

    /// <summary>The ticks after a swing in which no new one begins.</summary>
    public int TicksBetweenAttacks() => (int)MathF.Ceiling(AttackCooldownSpaceTick / (GetCalculatedStats(StatsType.attackSpeed) / 100));

    public float ConvertToAttackSpeedMultiplierAnim(float attackSpeed) =>
        animSpeedTimer = float.Lerp(1, FastestSwing, Math.Clamp((attackSpeed - 100) / (AttackSpeedCap - 100), 0, 1));

    /// <summary>A blow is on its way and hasn't landed.</summary>
    public bool IsInCommandAttacking() => waitForAttackAnimator && !attackHitSignal;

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

    /// <summary>Loses a target that can't be struck or seen any more, and gives up on one too far away.</summary>
    public void CheckHeroAttackTargetCanBeTarget()
    {
        if (attackTarget is not { } target) return;
        if (target.IsInvisibility || !target.IsCanTargeted || !target.IsSeenByFraction(fraction))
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

    void FaceTarget()
    {
        if (!IsStopped)
        {
            lookRot = attackTarget is { } target && noCommandTick < 1
                ? Turn.Along(target.Object.Position - Object.Position, Object.Rotation)
                : Object.Rotation;
            TickTurn();
        }
        SendRotation();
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
        hit.RemoveAll(unit => !unit.IsLive() || (unit is Tower) != isTower || unit.IsInvisibility
            || !unit.IsCanTargeted || !IsWithinAttack(unit) || !unit.IsSeenByFraction(fraction));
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
