namespace Tidehold.Game.Net;

/// <summary>
/// Walking. The owner's replica walks at once and reports where it got; the server follows as long as a hero can be that fast.
/// Other players' replicas follow the server's.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    const int StepsBetweenReports = 4;

    /// <summary>The least that a way has in common with the one before it to be the same.</summary>
    const float StraightOn = 0.999f;

    /// <summary>When the player's machine stands still for longer, so does his hero: he would not see where it goes.</summary>
    const float LongestStride = 0.25f;

    (bool Input, bool Force)? toldStop;
    bool? toldWarping;
    bool hasWalked;
    Vector3 toldWay;
    int stepsUntold;

    /// <summary>Tells all clients whether the hero can move. The owner's replica stands still until it hears otherwise.</summary>
    public void TellStopped(bool inputStop, bool forceStop)
    {
        if (toldStop == (inputStop, forceStop)) return;
        toldStop = (inputStop, forceStop);
        RpcSendClientIsStop(inputStop, forceStop);
    }

    /// <summary>Server, each step: tells what changed in how the hero may move.</summary>
    void ServerUpdatePosition()
    {
        if (hero.Live() is not { } unit || !Identity.IsSpawned) return;
        var isStopped = !CanWalk(unit) || unit.IsInCommandAttacking();
        if (isStopped) course = default;
        else if (unit.agent != null) Coast(unit.agent);
        if (unit.IsStopped || unit.IsDead || unit.isPrepareWarping) isBehind = false;
        TellStopped(isStopped, unit.agent?.IsStopped ?? false);
        if (toldWarping == unit.isPrepareWarping) return;
        toldWarping = unit.isPrepareWarping;
        RpcSendIsPrepareWarping(unit.isPrepareWarping);
    }

    /// <summary>Owner, each frame with movement input. True when the hero walks.</summary>
    bool Walk(HeroBase hero, Vector3 direction)
    {
        if (attackBool) BreakOffAttack(hero, direction);
        if (hero.clientIsStop || (hero.isPrepareWarping && !canMoveForExitWarp) || hero.agent is not { } agent) return false;
        agent.ResetPath();
        agent.Walk(direction, agent.Speed * MathF.Min(Peer.Clock.Delta, LongestStride));
        NoteWalk(hero, direction);
        return true;
    }

    /// <summary>Owner: the player's replica went that way, and the server will hear of it.</summary>
    public void NoteWalk(HeroBase hero, Vector3 direction)
    {
        hero.lookRot = Turn.Along(direction, hero.lookRot);
        hasWalked = true;
    }

    /// <summary>
    /// Owner, each frame with a client step: reports where it walked, at once when it turns or comes to a stand, else from time to time.
    /// </summary>
    void ReportWalk(HeroBase hero, int steps)
    {
        var way = hasWalked ? Vector3.Transform(Vector3.UnitZ, hero.lookRot) : default;
        hasWalked = false;
        if (way == default && toldWay == default) return;
        stepsUntold += steps;
        if (stepsUntold < StepsBetweenReports && Vector3.Dot(way, toldWay) > StraightOn) return;
        (toldWay, stepsUntold) = (way, 0);
        CmdMoveRequestDirectional(Object.Position);
        if (way == default) CmdClearHeroAgentDestination(Object.Forward);
    }

    [Command]
    void MoveRequestDirectional(Vector3 destination)
    {
        if (hero is not { agent: { } agent } unit) return;
        if (canMoveForExitWarp) unit.isPrepareWarping = false;
        if (!CanWalk(unit)) return;
        // The hero may have come too far by itself; where he goes shows from report to report.
        var way = (destination - (course == default ? Object.Position : reported)) with { Y = 0 };
        Follow(agent, destination, way);
        unit.lookRot = Turn.Along(way, unit.lookRot);
        unit.onMoveCallback.Invoke();
    }

    /// <summary>The owner's replica goes after its target; so does the server's.</summary>
    [Command]
    void MoveRequestDirectionalOnAttack(Vector3 directionPosition)
    {
        if (hero is not { agent: { } agent } unit) return;
        if (canMoveForExitWarp) unit.isPrepareWarping = false;
        if (unit.IsDead || unit.IsUsingSkill) return;
        var way = directionPosition - Object.Position;
        if (way.Length() <= unit.GetCalculatedStats(StatsType.attackRange)) return;
        course = default;
        agent.Destination = directionPosition;
        unit.lookRot = Turn.Along(way, unit.lookRot);
        unit.onMoveCallback.Invoke();
    }

    [Command]
    void ClearHeroAgentDestination(Vector3 lookRot)
    {
        if (hero is not { } unit) return;
        course = default;
        unit.lookRot = Turn.Along(unit.IsUsingSkill ? Object.Forward : lookRot, unit.lookRot);
        StandStill(unit);
    }

    [Rpc(IsKept = true)]
    void SendClientIsStop(bool inputStop, bool forceStop)
    {
        if (hero is { } unit) unit.clientIsStop = inputStop || forceStop;
    }

    [Rpc(IsKept = true)]
    void SendIsPrepareWarping(bool isPrepareWarping)
    {
        if (hero is { } unit) unit.isPrepareWarping = isPrepareWarping;
    }

    [Rpc]
    void SendRotation(Quaternion y)
    {
        if (!IsMine && hero is { } unit) unit.lookRot = y;
    }

    /// <summary>The server turned the hero; its owner has to see that at once too.</summary>
    [Rpc]
    void ForceSendRotation(float y)
    {
        if (hero is { } unit) Object.Rotation = unit.lookRot = Turn.Yaw(y);
    }

    [Rpc]
    void ForceSendSkillRotation(Vector3 indicator) => currentSkillInput = indicator;

    [Rpc]
    void ForceResetPath()
    {
        hero?.agent?.ResetPath();
    }

    [Rpc(IsKept = true)]
    void SetPlayerWalkSpeed(float speed)
    {
        if (hero?.agent is { } agent) agent.Speed = speed;
    }

    [Rpc]
    void SetFraction(int fraction)
    {
        if (hero is { } unit) unit.fraction = (Fraction)fraction;
    }

    static bool CanWalk(HeroBase hero) => !hero.IsStopped && !hero.IsDead && !hero.isAttacking;

    static void StandStill(HeroBase hero)
    {
        if (hero.agent is not { } agent) return;
        agent.ResetPath();
        agent.IsStopped = false;
    }
}
