using static Tidehold.Game.Simulation.ConstantParameter;
using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A monster that guards its camp: it stands there until it is hurt, fights its first attacker, and gives up when it is drawn
/// too far or loses its target.
/// </summary>
public partial class JungleEntity : LivingEntity
{
    const int BushGraceTicks = 100, RewardTicks = 1200;

    /// <summary>Its camp.</summary>
    public JungleCampSpawner? campParent;

    public Vector3 campPosition;
    public Quaternion campRotation;

    /// <summary>Ticks of attacking left in which the target can't hide in a bush.</summary>
    public int resetTargetTick;

    public override float EffectScale => 2;

    public override void BeginPlay()
    {
        base.BeginPlay();
        (campPosition, campRotation) = (Object.Position, Object.Rotation);
        if (IsClient)
        {
            netController?.SetHiddenFromVision(true);
            return;
        }
        onGetDamageCallback.Add(AssignTargetByAttacker);
        onKilledCallback.Add(OnKilled);
        if (hit != null) onDealNormalDamageCallback.Add(ShowHits);
    }

    public override void Tick()
    {
        base.Tick();
        DetectJungleEntityInRadius();
    }

    /// <summary>The first attacker stays the target. A monster on its way home takes none.</summary>
    public virtual void AssignTargetByAttacker(LivingEntity lv, float damageReceive, DamageType damageType)
    {
        if (attackTarget != null || lv == this || hasToRunBackToCamp) return;
        attackTarget = lv;
        resetTargetTick = BushGraceTicks;
    }

    public override void IdealBehaviour()
    {
        if (IsMatchOver) StandStill();
        else Guard();
        anim?.Set(ActionNames.IsMoving, state is LivingEntityState.MoveToEnemy or LivingEntityState.MoveToLane && agent is { IsStopped: false });
    }

    /// <summary>False, and no target any more, once the target hides in a bush and its grace time is over.</summary>
    public bool CheckContinuousSeenTarget()
    {
        if (resetTargetTick > 0) resetTargetTick--;
        else if (attackTarget?.Holds(BuffID_Bush) == true && !Holds(BuffID_Bush)) attackTarget = null;
        return attackTarget != null;
    }

    /// <summary>One tick of a running match.</summary>
    protected virtual void Guard()
    {
        TickLeash();
        if (attackTarget is { IsDead: true }) attackTarget = null;
        // Whoever stands on its place can't keep it from there.
        agent!.HoldsGround = attackTarget == null;
        agent.IsStopped = IsStopped || waitForAttackAnimator;
        if (IsStopped)
        {
            ClearAttackTick();
            State = LivingEntityState.Idle;
        }
        else if (hasToRunBackToCamp) StartRunningBackToCamp();
        else if (attackTarget is not { } target) Rest();
        else if (state == LivingEntityState.Attacking) Fight(target);
        else Chase(target);
    }

    /// <summary>One tick in reach of the target.</summary>
    protected virtual void Fight(LivingEntity target)
    {
        agent!.IsStopped = true;
        NormalAttackManager();
        if (!CheckContinuousSeenTarget() || IsUnassailable(target)) MoveBackToCamp();
        if (waitForAttackAnimator) return;
        if (!IsAttacking() && !IsInAttackRange()) State = LivingEntityState.MoveToEnemy;
        Face(target);
    }

    protected virtual void Face(LivingEntity target) => Object.Forward = (target.Object.Position - Object.Position) with { Y = 0 };

    protected virtual void OnKilled(LivingEntity killer)
    {
        if (killer.IsLive() && RewardFor(killer) is { } reward) killer.AddUniqueBuff(reward);
    }

    static bool IsUnassailable(LivingEntity target) => target.IsInvisibility || target.IsFrozen || !target.IsCanTargeted;

    BaseBuff? RewardFor(LivingEntity killer) => campParent?.jungleType switch
    {
        JungleType.Blue => new BlueBuff(killer, RewardTicks),
        JungleType.Red => new RedBuff(killer, RewardTicks),
        JungleType.SmallDragon => new SmallDragonBuff(killer, RewardTicks),
        _ => null,
    };

    void Chase(LivingEntity target)
    {
        if (waitForAttackAnimator) return;
        if (IsInAttackRange())
        {
            agent!.ResetPath();
            ClearAttackTick();
            State = LivingEntityState.Attacking;
            return;
        }
        State = LivingEntityState.MoveToEnemy;
        agent!.Destination = target.Object.Position;
        if (DistanceFromCamp > detectionDistance) MoveBackToCamp();
    }

    /// <summary>One tick without a target.</summary>
    void Rest()
    {
        if (state != LivingEntityState.Idle || !IsAtCamp)
        {
            State = LivingEntityState.Idle;
            agent!.ResetPath();
            MoveBackToCamp();
        }
        else if (leash == Leash.Slack)
        {
            RegenHealth();
            Object.Rotation = campRotation;
        }
    }

    void ShowHits(List<LivingEntity> targets, DamageType type)
    {
        foreach (var target in targets) netController?.RpcSpawnHitVFX(target.Object);
    }
}
