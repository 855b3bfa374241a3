using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A side's siege monster. It leaps to where it was summoned, then marches along the nearest lane from tower to tower and on to
/// the Nexus. It fights only towers and lane minions.
/// </summary>
public sealed class MiniBoss : LivingEntity
{
    public const float LeapSeconds = 1, LandingSeconds = 1.5f, StunRadius = 4;

    const float LandingDamage = 3000;
    const int TowerStunTicks = 80, KnockUpStunTicks = 30, HopTicks = 10, NoStun = 0;

    public int knockUpDuration;

    /// <summary>The towers that its waypoints stand for.</summary>
    readonly List<Tower> route = [];

    readonly List<LivingEntity> around = [];
    (Vector3 From, Vector3 To, float Seconds) leap;
    bool hasLanded;

    public override float AimHeight => 2;
    public override float EffectScale => 2;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient) PlayerControllerTidehold.instance?.SetMinionSubscript(this);
        else Run(WaitOnSpawn());
    }

    /// <summary>Sets the leap with which it enters the match. Call it in the frame in which it is spawned.</summary>
    public void StartSpawnMiniBoss(Vector3 oldPos, Vector3 newPos, float jumpDuration)
    {
        leap = (oldPos, newPos, jumpDuration);
        Object.Forward = newPos - oldPos;
        netController?.RpcStartStepKnockUp(HopTicks, NoStun);
    }

    public override void IdealBehaviour()
    {
        if (!hasLanded) return;
        base.IdealBehaviour();
        AnimateWalk();
    }

    /// <summary>A waypoint is passed only when its tower has fallen.</summary>
    public override void FollowWaypoint()
    {
        while (route.Count > 0 && route[0].Live() is not { IsDead: false })
        {
            route.RemoveAt(0);
            waypoint.RemoveAt(0);
        }
        if (HasWaypoint() && agent!.Destination != waypoint[0]) agent.Destination = waypoint[0];
    }

    public override bool DetectEnemy()
    {
        var enemies = Opponents(detectionDistance);
        enemies.RemoveAll(static unit => unit is not (Tower or Minion));
        SetTargetFromNearestEnemy(enemies);
        return attackTarget != null;
    }

    /// <summary>No call for help turns it from its way.</summary>
    public override void TurnOn(LivingEntity attacker) { }

    IEnumerator<Wait> WaitOnSpawn()
    {
        // Without its agent it flies over walls.
        agent!.Enabled = false;
        anim?.Fire(JungleActions.Leap);
        for (var time = 0f; time < leap.Seconds; time += Peer.Clock.Delta)
        {
            Object.Position = Vector3.Lerp(leap.From, leap.To, time / leap.Seconds);
            yield return Wait.NextFrame;
            if (IsDead) yield break;
        }
        if (leap.Seconds > 0) Object.Position = leap.To;
        agent.Enabled = true;
        anim?.Fire(JungleActions.Land);
        if (!IsMatchOver) StrikeLandingPlace();
        yield return Wait.Seconds(LandingSeconds);
        PlanRoute();
        hasLanded = true;
    }

    void StrikeLandingPlace()
    {
        foreach (var unit in Opponents(StunRadius))
        {
            unit.AddUniqueBuff(unit is Tower
                ? new StunDebuff(BuffID_StunDebuff, unit, TowerStunTicks)
                : new KnockUpDebuff(unit, knockUpDuration, KnockUpStunTicks));
            DealPhysical(unit, percent: 0, LandingDamage, DamageType.Normal_True_Physical_Damage);
        }
        ShakeScreens();
    }

    void PlanRoute()
    {
        var towers = Scene.Roots.Select(static root => root.Get<Tower>()).OfType<Tower>()
            .Where(tower => tower.fraction != fraction && !tower.IsDead).ToList();
        var nearest = towers.MinBy(tower => Vector3.DistanceSquared(tower.Object.Position, Object.Position));
        route.AddRange(Enumerable.Reverse(nearest?.laneParent?.towers ?? []));
        route.AddRange(towers.OfType<Nexus>().Take(1));
        waypoint.AddRange(route.Select(static tower => tower.Object.Position));
    }

    List<LivingEntity> Opponents(float radius) =>
        GetAllLivingEntitiesOfOpponentInRadius(Scene, Object.Position, fraction, radius, isAoe: true, around);
}
