/*
 * Runs one tick of a unit's own decisions. IdealBehaviour first deals with what overrides them,
 * such as the end of the match or a stun, then calls the one handler that fits the current state.
 * Idle and FollowWay look for enemies and hand over to Chase, which hands over to Fight within
 * range; GoOn leads back to the waypoints or to rest. The handlers share attackTarget, waypoint
 * and the agent, and a state set by one is acted on in the next tick.
 */
namespace Tidehold.Game.Simulation;

/// <summary>The state machine of units that no player steers: follow the waypoints, chase, fight.</summary>
public partial class LivingEntity
{
    /// <summary>Within this distance a waypoint counts as reached.</summary>
    const float NearWaypoint = 10;

    public LivingEntityState state;
    public readonly List<Vector3> waypoint = [];

    public virtual LivingEntityState State
    {
        get => state;
        set => state = value;
    }

    public LivingEntityState GetLivingEntityState() => state;
    /// <summary>
    /// Writes the field itself, so an override of State doesn't run.
    /// </summary>
    public void SetLivingEntityState(LivingEntityState value) => state = value;

    /// <summary>One tick of the behaviour while the unit lives.</summary>
    public virtual void IdealBehaviour()
    {
        if (GameplayManager.GetGameplayByID(gameRoomID) == null) return;
        if (IsMatchOver)
        {
            StandStill();
            return;
        }
        if (agent != null) agent.IsStopped = IsStopped || IsDead;
        if (isStunning || isFrosting || isKnockback || isKnockUp || isSleeping)
        {
            State = LivingEntityState.Idle;
            // Takes the swing back to tick 0, so an interrupted attack starts over instead of
            // landing late.
            ClearAttackTick();
        }
        CheckAttackTargetCanBeTarget();
        if (IsStopped || IsDead) return;

        switch (state)
        {
            case LivingEntityState.Idle: Idle(); break;
            case LivingEntityState.Moving: FollowWay(); break;
            case LivingEntityState.MoveToEnemy: Chase(); break;
            case LivingEntityState.Attacking: Fight(); break;
        }
    }

    public bool HasWaypoint() => waypoint.Count > 0;

    public virtual void FollowWaypoint()
    {
        if (agent == null || !HasWaypoint()) return;
        var next = waypoint[0];
        if (agent.Destination != next) agent.Destination = next;
        if (DistanceTo(next) < NearWaypoint) waypoint.RemoveAt(0);
    }

    public void FollowTarget()
    {
        if (agent != null && attackTarget is { IsImmortal: false } target) agent.Destination = target.Object.Position;
    }

    protected void StandStill()
    {
        waypoint.Clear();
        if (agent != null) agent.IsStopped = true;
        ClearAttackTick();
        State = LivingEntityState.Idle;
    }

    void Idle()
    {
        if (DetectEnemy()) State = LivingEntityState.MoveToEnemy;
        else if (HasWaypoint()) State = LivingEntityState.Moving;
    }

    void FollowWay()
    {
        if (agent == null) return;
        FollowWaypoint();
        // The agent keeps its destination after the last waypoint is dropped at under 10, so the
        // unit walks on until it is within 1 of it.
        if (DetectEnemy()) State = LivingEntityState.MoveToEnemy;
        else if (!HasWaypoint() && DistanceTo(agent.Destination) < 1) State = LivingEntityState.Idle;
    }

    void Chase()
    {
        if (!IsTargetSeenBySelfFraction()) return;
        FollowTarget();
        if (attackTarget == null)
        {
            GoOn();
        }
        else if (IsInAttackRange())
        {
            // Without this the agent would walk on towards the target's last position during the
            // fight.
            agent?.ResetPath();
            State = LivingEntityState.Attacking;
        }
    }

    void Fight()
    {
        NormalAttackManager();
        // Range and sight count only between swings; a swing under way isn't broken off for them.
        if (!IsAttacking())
        {
            if (attackTarget == null)
            {
                GoOn();
                return;
            }
            if (!IsInAttackRange()) State = LivingEntityState.MoveToEnemy;
            if (!IsTargetSeenBySelfFraction() || attackTarget is { IsImmortal: true })
            {
                attackTarget = null;
                return;
            }
        }
        if (attackTarget is not { } target) return;
        Object.Forward = target.Object.Position - Object.Position;
        // Checked even in mid-swing, unlike range and sight.
        if (target.IsCanTargeted) return;
        attackTarget = null;
        State = LivingEntityState.Idle;
    }

    void GoOn() => State = HasWaypoint() ? LivingEntityState.Moving : LivingEntityState.Idle;
}
