namespace Tidehold.Game.Simulation;

/// <summary>
/// The normal attack: a swing, then a pause. The blow lands at a moment of the attack's action, which raises
/// <see cref="attackHitSignal"/>; the next tick delivers it. A hero's action may give way to a skill's, so he counts for himself.
/// </summary>
public partial class LivingEntity
{
    /// <summary>Attack speed beyond this quickens no swing.</summary>
    protected const float AttackSpeedCap = 250;

    public AttackType attackType;
    public AttackDamageType attackDamageType;

    /// <summary>Ticks of the swing and of the pause after it.</summary>
    public float attackTick, attackCooldownTick;

    /// <summary>The shot of a ranged attack.</summary>
    public Template? attackEntityPrefab;
    public Template? fireBallEntityPrefab;

    /// <summary>Where a shot starts, from the unit's feet.</summary>
    public Vector3 attackRangeOffet = new(0, 1, 0);

    /// <summary>The index of the next attack animation, and of the last.</summary>
    public int attackIndex, maxAttackIndex;

    /// <summary>A swing is in progress.</summary>
    public bool isAttacking;

    /// <summary>The swing has begun and its blow has not yet landed.</summary>
    public bool isAttackMovement;

    /// <summary>The attack's action has reached its blow.</summary>
    public bool attackHitSignal;

    /// <summary>The attack's action plays; for a hero, his swing isn't over.</summary>
    public bool waitForAttackAnimator;

    /// <summary>Where the target stood at the last blow.</summary>
    public Vector3 enemyPosTemp;

    readonly List<LivingEntity> struck = [];
    Action<LivingEntity>? strikeFromAfar;

    /// <summary>How often <see cref="NormalAttackManager"/> runs in a tick; its action has to keep up.</summary>
    public virtual int AttackStepsPerTick => 1;

    protected float SwingSpeed => MathF.Min(GetCalculatedStats(StatsType.attackSpeed), AttackSpeedCap) / 100;

    public virtual bool IsAttacking() => isAttacking;
    public bool IsAttackingMovement() => isAttackMovement;

    public void ClearAttackTick()
    {
        attackHitSignal = false;
        attackTick = 0;
    }

    /// <summary>One tick of the attack. True when the pause is over.</summary>
    public virtual bool NormalAttackManager()
    {
        if (attackHitSignal && attackTarget is { } target) DeliverBlow(target);
        if (attackTick >= GetCalculatedStats(StatsType.attackDuration))
        {
            if (attackCooldownTick < GetCalculatedStats(StatsType.attackCooldown))
            {
                attackCooldownTick++;
                return false;
            }
            isAttacking = false;
            attackTick = 0;
            return true;
        }
        if (attackTick == 0 && !waitForAttackAnimator) BeginSwing();
        attackTick++;
        return false;
    }

    /// <summary>Strikes or shoots at a target.</summary>
    public virtual void OnAttack(LivingEntity lv)
    {
        if (attackType == AttackType.Range) Shoot();
        else Strike(lv);
        isAttacking = false;
    }

    protected void DeliverBlow(LivingEntity target)
    {
        if (target.IsDead)
        {
            attackTarget = null;
            return;
        }
        enemyPosTemp = target.Object.Position;
        isCalDamage = false;
        OnAttack(target);
        isAttackMovement = false;
        attackCooldownTick = 0;
        attackHitSignal = false;
    }

    protected void BeginSwing()
    {
        isAttacking = isAttackMovement = true;
        PlaySwing(SwingSpeed);
    }

    /// <summary>Plays the next attack animation.</summary>
    protected void PlaySwing(float speed)
    {
        anim?.Set(ActionNames.AttackIndex, attackIndex);
        if (++attackIndex > maxAttackIndex) attackIndex = 0;
        anim?.Set(ActionNames.AttackSpeed, speed);
        anim?.Fire(ActionNames.Attack);
    }

    void Shoot()
    {
        if (attackEntityPrefab == null || attackTarget is not { } target) return;
        var shot = Launch(attackEntityPrefab, Object.Position + attackRangeOffet, target.Object, strikeFromAfar ??= Strike);
        if (this is Tower) shot.netController?.RpcInitializeClientTowerAttackEntity((byte)fraction, target.Object, Object);
    }

    protected void Strike(LivingEntity lv)
    {
        const DamageType type = DamageType.Normal_Physical_Damage;
        // A callback that makes the unit strike again gets a list of its own.
        var targets = struck.Count == 0 ? struck : [];
        targets.Add(lv);
        onDealNormalDamageFirstCallback.Invoke(targets, type);
        onDealNormalDamageCallback.Invoke(targets, type);
        if (!isCalDamage) DealPhysical(lv, percent: 100, flat: 0, type);
        onAfterDealNormalDamageCallback.Invoke(targets, type);
        targets.Clear();
    }
}
