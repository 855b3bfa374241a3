using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A lane minion. It follows its waypoints and fights enemies that it meets; pulled too far, it returns and ignores
/// heroes until it is there.
/// </summary>
public class Minion : LivingEntity
{
    const float MoveToLaneDuration = 3;
    const float FarFallBackRange = 6;

    /// <summary>So far from its lane's end a minion counts as lured away.</summary>
    const float Astray = 2;

    readonly List<LivingEntity> around = [];
    int ticksOfFallBack;
    Vector3? laneEnd;

    public override void BeginPlay()
    {
        base.BeginPlay();
        entityName = "Minion";
        if (!IsClient)
        {
            onGetDamageCallback.Add(AssignTargetByAttacker);
            return;
        }
        PlayerControllerTidehold.instance?.SetMinionSubscript(this);
        // An enemy wave spawns in the fog and must not show for a frame.
        if (fraction != TideholdNetworkManager.instance.currentFraction) netController?.SetInvisibility(true);
    }

    public override void IdealBehaviour()
    {
        base.IdealBehaviour();
        AnimateWalk();
        if (state == LivingEntityState.MoveToEnemy && attackTarget is { } target
            && DistanceTo(target) > FarFallBackRange)
            MoveBackToLane();
        else if (state == LivingEntityState.MoveToLane)
            FallBack();
        else if (state == LivingEntityState.Idle)
            SeekLaneEnd();
    }

    public override void FollowWaypoint()
    {
        if (waypoint is [.., var end]) laneEnd = end;
        base.FollowWaypoint();
    }

    /// <summary>Drops its target and follows its lane for a while.</summary>
    public void MoveBackToLane()
    {
        attackTarget = null;
        State = LivingEntityState.MoveToLane;
        ticksOfFallBack = (int)(MoveToLaneDuration * TickRate);
    }

    public override bool DetectEnemy()
    {
        var enemies = Enemies();
        enemies.RemoveAll(static enemy => enemy.IsInvisibility || enemy.Holds(BuffID_Bush));
        SetTargetFromNearestEnemy(enemies);
        if (attackTarget == null) return false;
        netController?.RpcAssignTarget(attackTarget.netController?.NetId ?? 0);
        return true;
    }

    public override LivingEntity? TargetingLogic(string tag, List<LivingEntity>? targets) =>
        SetTargetFromNearestEnemyWithTag(tag, Enemies());

    void FallBack()
    {
        attackTarget = null;
        SeekLaneEnd();
        FollowWaypoint();
        if (TargetingLogic(Tags.Minion, null) is { } enemy and not HeroBase)
        {
            attackTarget = enemy;
            State = LivingEntityState.MoveToEnemy;
        }
        else if (--ticksOfFallBack <= 0)
        {
            State = LivingEntityState.Idle;
        }
    }

    /// <summary>Whoever lures it away after its last waypoint, it comes back to the enemy's Nexus.</summary>
    void SeekLaneEnd()
    {
        if (!HasWaypoint() && laneEnd is { } end && DistanceTo(end) > Astray) waypoint.Add(end);
    }

    /// <summary>Monsters are no enemies of a minion.</summary>
    List<LivingEntity> Enemies()
    {
        GetAllLivingEntitiesOfOpponentInRadius(Scene, Object.Position, fraction, detectionDistance, isAoe: false, around);
        around.RemoveAll(static enemy => enemy.fraction == Fraction.Neutral);
        return around;
    }

    /// <summary>A minion that hits it matters more than a hero.</summary>
    void AssignTargetByAttacker(LivingEntity attacker, float damageReceive, DamageType damageType)
    {
        if (attackTarget is HeroBase && attacker is Minion) attackTarget = attacker;
    }
}
