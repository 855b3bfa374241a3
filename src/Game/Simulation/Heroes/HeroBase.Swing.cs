namespace Tidehold.Game.Simulation;

/// <summary>
/// The time that a normal attack takes: the swing up to its blow, the rest of the swing, then a short lock. It is counted in
/// the hero's own ticks. The action only shows it, and a skill's action may take its place.
/// </summary>
public partial class HeroBase
{
    const float FastestSwing = 1.5f;
    const int TicksToFirstSwing = 80;

    /// <summary>The lock after a swing, at an attack speed of 100.</summary>
    const int AttackCooldownSpaceTick = 6;

    /// <summary>Ticks in which the hero takes no new attack command.</summary>
    public int noCommandTick;

    /// <summary>Ticks until the swings begin anew with the first.</summary>
    public int resetAttackAnimationTimer;

    /// <summary>How much faster than normal the swing goes. It shortens only what follows the blow.</summary>
    public float animSpeedTimer = 1;

    /// <summary>Whole ticks since the swing began.</summary>
    int swingTick;

    /// <summary>A skill has stopped the hero since the swing began, so he needn't stand still after its blow.</summary>
    bool mayLeaveSwing;

    /// <summary>The swing is over, and the player hasn't heard of it yet.</summary>
    bool owesAnswer;

    /// <summary>A whole swing at normal speed.</summary>
    float SwingTicks => GetCalculatedStats(StatsType.attackDuration) + GetCalculatedStats(StatsType.attackCooldown);

    public void StartAttackState()
    {
        isAttacking = isAttackMovement = waitForAttackAnimator = true;
        mayLeaveSwing = false;
        swingTick = 0;
        agent?.ResetPath();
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

    /// <summary>One tick of a swing that holds the hero. It doesn't come while anything else does, so a blow waits for the end of a dash.</summary>
    public void HeroAttackManager()
    {
        if (mayLeaveSwing && !isAttackMovement)
        {
            LetGo();
            return;
        }
        agent?.IsStopped = true;
        if (isAttackMovement && swingTick >= GetCalculatedStats(StatsType.attackDuration)) LandBlow();
        FaceTarget();
    }

    /// <summary>The ticks after a swing in which no new one begins.</summary>
    public int TicksBetweenAttacks() => (int)MathF.Ceiling(AttackCooldownSpaceTick / (GetCalculatedStats(StatsType.attackSpeed) / 100));

    public float ConvertToAttackSpeedMultiplierAnim(float attackSpeed) =>
        animSpeedTimer = float.Lerp(1, FastestSwing, Math.Clamp((attackSpeed - 100) / (AttackSpeedCap - 100), 0, 1));

    /// <summary>A blow is on its way and hasn't landed.</summary>
    public bool IsInCommandAttacking() => isAttackMovement;

    /// <summary>
    /// Counts the swing whatever the hero does meanwhile; only a stun and sleep break it off. A blow that has found no moment to
    /// land by its end is lost.
    /// </summary>
    void TickSwing()
    {
        if (waitForAttackAnimator && (isStunning || isSleeping || swingTick++ >= SwingTicks / animSpeedTimer)) EndSwing();
        // The lock doesn't run while anything stops the hero, so his player begins to count it after that, too.
        if (!owesAnswer || IsStopped || IsCarried) return;
        owesAnswer = false;
        Player?.RpcAttackResp();
    }

    void LandBlow()
    {
        if (Peer.Log.Least == LogLevel.Debug)
            Peer.Log.Debug($"attackTime : {GetCalculatedStats(StatsType.attackDuration) / SwingTicks} , animSpeedTimer : {animSpeedTimer}");
        isAttackMovement = false;
        resetAttackAnimationTimer = TicksToFirstSwing;
        var meant = IsMelee ? meleeAttackTarget : rangeAttackTarget;
        OnAttack(attackTarget != null && CanAttack(meant) ? meant : null);
        isCalDamage = false;
    }

    void EndSwing()
    {
        waitForAttackAnimator = isAttackMovement = false;
        noCommandTick = TicksBetweenAttacks();
        owesAnswer = true;
        if (isAttacking) LetGo();
    }

    /// <summary>The hero may walk. For the next attack his player waits until the swing is over.</summary>
    void LetGo()
    {
        isAttacking = false;
        agent?.IsStopped = false;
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
}
