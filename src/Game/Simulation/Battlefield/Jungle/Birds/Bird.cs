using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>Patrols between two points and pecks at whoever comes close. It leaves an orb to its killer's side.</summary>
public sealed class Bird : LivingEntity
{
    const float SecondsBeforePatrol = 2.5f, TurningDistance = 1, HealingPerSecond = 0.2f;
    const int QuietTicks = 100;

    public Vector3 firstPosition, secondPosition;
    public Template redemptionReal = null!;

    /// <summary>Ticks until it heals next; 0 while it is unhurt.</summary>
    public int noDamageTimer;

    Vector3? patrolPoint;

    public override void BeginPlay()
    {
        base.BeginPlay();
        if (IsClient)
        {
            netController?.SetHiddenFromVision(true);
            return;
        }
        onKilledCallback.Add(CastRedemptionOnDead);
        onGetDamageCallback.Add(NoDamageHeal);
        After(SecondsBeforePatrol, () => patrolPoint = secondPosition);
    }

    public override void IdealBehaviour()
    {
        // It never leaves its patrol, so a target that has walked off would stay its target for good.
        if (attackTarget is { } target && DistanceTo(target) > detectionDistance) attackTarget = null;
        base.IdealBehaviour();
        AnimateWalk();
        if (IsMatchOver) return;
        Patrol();
        if (noDamageTimer > 0 && --noDamageTimer == 0) RegenHealth();
    }

    void Patrol()
    {
        if (patrolPoint is not { } point) return;
        if (agent!.Destination != point) agent.Destination = point;
        if (DistanceTo(point) < TurningDistance) patrolPoint = point == firstPosition ? secondPosition : firstPosition;
    }

    void NoDamageHeal(LivingEntity damager, float damage, DamageType damageType) => noDamageTimer = QuietTicks;

    void RegenHealth()
    {
        if (attackTarget == null) Health += GetCalculatedStats(StatsType.maxHealth) * HealingPerSecond;
        if (GetHealthPercent() < 1) noDamageTimer = TicksASecond;
    }

    void CastRedemptionOnDead(LivingEntity killer) => Spawn<Redemption>(redemptionReal, Object.Position, orb => orb.fraction = killer.fraction);
}
