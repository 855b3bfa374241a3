using static Tidehold.Game.Simulation.JungleCampSpawner;

namespace Tidehold.Game.Simulation;

/// <summary>Giving up: the bar that drains, the way home, and the ring that shows the target how far the monster goes.</summary>
public partial class JungleEntity
{
    const int DrainTicks = 20;
    const float CampRadius = 0.5f, GreenFraction = 0.75f, HealingPerTick = 0.02f;

    /// <summary>The leash bar, from 1 down to 0.</summary>
    public float barValue = 1;

    Leash leash;
    int drainTick;

    /// <summary>The ring as it was last sent. A reconnected player has a new connection and gets it again.</summary>
    (Connection To, WarningType Type)? sentRing;

    enum Leash
    {
        Slack,

        /// <summary>The bar drains, and nothing stops it any more.</summary>
        Draining,
        Returning,
    }

    /// <summary>It has given up and is on its way home.</summary>
    public bool hasToRunBackToCamp => leash == Leash.Returning;

    protected bool IsAtCamp => DistanceFromCamp <= CampRadius;

    float DistanceFromCamp => DistanceTo(campPosition);

    /// <summary>Starts the countdown after which the monster gives up, unless it runs already.</summary>
    public void MoveBackToCamp()
    {
        if (leash == Leash.Slack) (leash, drainTick) = (Leash.Draining, 0);
    }

    protected void SetBar(float value)
    {
        if (value == barValue) return;
        barValue = value;
        netController?.RpcUpdateJungleBar(value);
    }

    protected void TickLeash()
    {
        if (leash != Leash.Draining) return;
        SetBar(1 - (float)++drainTick / DrainTicks);
        if (drainTick == DrainTicks) leash = Leash.Returning;
    }

    /// <summary>One tick of the way home, which begins once the last swing is over.</summary>
    void StartRunningBackToCamp()
    {
        if (waitForAttackAnimator) return;
        if (state != LivingEntityState.MoveToLane || attackTarget != null)
        {
            attackTarget = null;
            attackIndex = 0;
            isAttacking = false;
            SetBar(1);
            State = LivingEntityState.MoveToLane;
        }
        RegenHealth();
        if (IsAtCamp) (leash, State) = (Leash.Slack, LivingEntityState.Idle);
        else if (agent!.Destination != campPosition) agent.Destination = campPosition;
    }

    void RegenHealth()
    {
        var max = GetCalculatedStats(StatsType.maxHealth);
        if (Health < max) Health += max * HealingPerTick;
    }

    void DetectJungleEntityInRadius()
    {
        (Connection To, WarningType Type)? ring = null;
        if (!IsDead && !hasToRunBackToCamp && !IsMatchOver && attackTarget?.Player?.Owner is { } player)
            ring = (player, leash == Leash.Draining ? WarningType.Red
                : DistanceFromCamp < detectionDistance * GreenFraction ? WarningType.Green : WarningType.Yellow);
        if (ring == sentRing) return;
        if (sentRing != null && sentRing?.To != ring?.To) netController?.RpcClosedJungleWarningIndicator();
        if (ring is var (to, type)) netController?.TargetDisplayJungleWarningIndicator(to, type);
        sentRing = ring;
    }
}
