using Tidehold.Engine.Ground;

namespace Tidehold.Game.Net;

/// <summary>
/// Server: decides where a player's hero stands. It follows the owner's reports within a budget of distance and extrapolates
/// between them. Whenever the hero is stopped, moved by anything else or can't follow, it sends the owner a numbered
/// correction and ignores the reports that he made before he got it.
/// </summary>
sealed class WalkAuthority(PlayerControllerTidehold player, HeroBase hero, NavAgent agent)
{
    /// <summary>Seconds of walking that the budget holds, for reports that arrive late and at once.</summary>
    const float BudgetSeconds = 0.6f;

    /// <summary>The budget refills a little faster than walking drains it; a change of speed reaches the owner late.</summary>
    const float Refill = 1.02f;

    /// <summary>How far the hero may stay behind a report without a correction. A walking one catches up with the next.</summary>
    const float WalkingGap = 1, RestingGap = 0.05f;

    /// <summary>No delay explains a gap like this, unless a pull drags the hero.</summary>
    const float SuspectGap = 6;

    byte correction;
    bool needsCorrection, wasPulled;
    bool? isStopped;
    Connection? owner;
    int forcedMoves;

    /// <summary>Where this class left the hero.</summary>
    Vector3 expected = hero.Object.Position;

    /// <summary>Zero while the owner stands.</summary>
    Vector3 heading;

    /// <summary>The extrapolation since the last report, which the next one replaces.</summary>
    Vector3 coasted;
    float budget, coastedLength;
    double lastReport, lastRefill;

    Vector3 Position => hero.Object.Position;
    double Now => hero.Peer.Clock.Now;
    float FullBudget => BudgetSeconds * agent.Speed;

    /// <summary>Each frame, after everything else has moved.</summary>
    public void Step()
    {
        Observe();
        if (heading != default && Now > lastReport && Now - lastReport <= BudgetSeconds) Coast();
    }

    /// <summary>Moves the hero to where its owner says it is, as far as the budget goes. False when the report doesn't count.</summary>
    /// <param name="direction">Where he is going; zero when he has stopped.</param>
    /// <param name="lastCorrection">The last one that he had got.</param>
    public bool Follow(Vector3 reported, Vector3 direction, byte lastCorrection)
    {
        Observe();
        if (isStopped == true || lastCorrection != correction) return false;
        // Taking the extrapolation back must not make a longer jump than the budget alone would.
        if (GapTo(reported) > FullBudget) KeepCoasted();
        if (coasted != default) agent.Warp(Position - coasted);
        (coasted, coastedLength) = (default, 0);
        budget -= agent.WalkTowards(reported, budget);
        (expected, heading, lastReport) = (Position, direction, Now);

        var gap = GapTo(reported);
        if (gap > SuspectGap && !agent.IsPulled) hero.Peer.Log.Capped(LogLevel.Warning, "Cheater suspected!!!!!!!!!!!", $"{hero.Object.Name} of {player.ownerUserID} is {gap:0.0} ahead");
        if (gap > (direction == default ? RestingGap : WalkingGap)) Correct();
        return true;
    }

    /// <summary>Notices what has happened to the hero since the last look.</summary>
    void Observe()
    {
        RefillBudget();
        if (isStopped != !player.MayWalk)
        {
            isStopped = !player.MayWalk;
            player.TargetSendClientIsStop(null, isStopped.Value);
            needsCorrection |= isStopped.Value;
        }
        // The owner plays a pull himself and may walk against it, so his reports go on counting.
        var hasPullEnded = wasPulled && !agent.IsPulled;
        needsCorrection |= forcedMoves != hero.ForcedMoves || owner != player.Owner
            || (hasPullEnded ? heading == default : !agent.IsPulled && Position != expected);
        (forcedMoves, owner, wasPulled, expected) = (hero.ForcedMoves, player.Owner, agent.IsPulled, Position);

        if (!needsCorrection) return;
        heading = default;
        // He plays a dash or a knockback himself too; what counts is where it ends.
        if (!hero.IsCarried) Correct();
    }

    /// <summary>What a higher speed left in it drains slowly: the owner hears of a slow late.</summary>
    void RefillBudget()
    {
        var way = (float)(Now - lastRefill) * agent.Speed;
        lastRefill = Now;
        if (budget > FullBudget) budget = MathF.Max(budget - way, FullBudget);
        else if (isStopped == false) budget = MathF.Min(budget + way * Refill, FullBudget);
    }

    void Coast()
    {
        var from = Position;
        agent.Walk(heading, Math.Clamp(budget - coastedLength, 0, MathF.Max(agent.Speed, 0) * hero.Peer.Clock.Delta));
        expected = Position;
        coasted += Position - from;
        coastedLength += Vector3.Distance(from, Position);
    }

    void KeepCoasted()
    {
        budget = MathF.Max(budget - coastedLength, 0);
        (coasted, coastedLength) = (default, 0);
    }

    void Correct()
    {
        KeepCoasted();
        (needsCorrection, heading) = (false, default);
        player.TargetCorrectPosition(null, ++correction, Position);
    }

    float GapTo(Vector3 point) => Vector2.Distance(Position.OnGround(), point.OnGround());
}
