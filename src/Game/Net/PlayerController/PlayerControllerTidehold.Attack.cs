namespace Tidehold.Game.Net;

/// <summary>
/// The normal attack. Its button chooses a target; from then on the hero goes after it and strikes until the target is
/// gone or the player walks away. The owner's copy decides when to ask, the server whether and whom the blow hits.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Names no target: the hero swings at the air.</summary>
    const uint NoTarget = uint.MaxValue;

    /// <summary>Steps for which an attack holds back the walking input.</summary>
    const int NoMoveConstant = 6;

    /// <summary>How much farther away a target may be for the server, which sees it later than the player did.</summary>
    const float RangeTolerance = 1.5f;

    /// <summary>The kind of target that the button asked for.</summary>
    public string attackTag = Tags.Hero;

    /// <summary>The hero goes after its target and strikes by itself.</summary>
    public bool attackBool;

    /// <summary>The server hasn't answered the last request yet.</summary>
    public bool waitForRespond;

    /// <summary>The player pushes the hero about.</summary>
    public bool manualInput;
    public bool isCanAttackWhileMoving;

    /// <summary>Steps until the next request, and until walking input counts again.</summary>
    public float noCommandTime, noMoveCommandTime;

    Vector3 chased;

    /// <summary>Owner: an attack button was let go.</summary>
    public void PreCalAttackRequest(string targetTag)
    {
        if (noCommandTime > 0 || waitForRespond || hero is not { } unit) return;
        attackTag = targetTag;
        attackBool = false;
        if (unit.HasPredictedTarget(targetTag, (byte)unit.attackTargetMode))
        {
            attackIndicatorDisplayer?.SetCurrentTargetEntity(unit.attackTarget);
            if (!isCanAttackWhileMoving && manualInput && !unit.IsInAttackRange())
            {
                unit.agent?.ResetPath();
                return;
            }
            HoldWalking();
            attackBool = true;
        }
        else if (!manualInput)
        {
            waitForRespond = true;
            HoldWalking();
            CmdAttackRequest(attackTag, NoTarget);
        }
    }

    /// <summary>Owner, each frame while the attack is on. True when the hero walks.</summary>
    bool AutomaticFunction(HeroBase unit)
    {
        var target = unit.attackTarget;
        if (unit.IsDead || target == null || target.IsDead || !target.IsCanTargeted || !target.isSeen)
        {
            if (unit.IsDead) CmdClearHeroAgentDestination(Object.Forward);
            else if (target == null) CmdAttackRequest(attackTag, NoTarget);
            unit.attackTarget = null;
            StandStill(unit);
            attackBool = false;
            return false;
        }
        var way = target.Object.Position - Object.Position;
        if (unit.IsInAttackRange())
        {
            if (unit.clientIsStop) noCommandTime = unit.noCommandTick = unit.StepsBetweenAttacks();
            CmdAttackRequest(attackTag, target.netController?.NetId ?? NoTarget);
            StandStill(unit);
            unit.lookRot = Turn.Along(unit.clientIsStop ? Object.Forward : way, unit.lookRot);
            CmdClearHeroAgentDestination(way);
            waitForRespond = true;
            return false;
        }
        if (unit.clientIsStop)
        {
            unit.lookRot = Object.Rotation;
            StandStill(unit);
            return false;
        }
        Chase(unit, target.Object.Position);
        return true;
    }

    [Command]
    void AttackRequest(string targetTag, uint netID)
    {
        if (hero is not { } unit) return;
        if (isBehind && CanWalk(unit) && unit.agent is { } agent) Follow(agent, reported, reported - Object.Position);
        if (Peer.Network.Find(netID) is { } found)
            unit.attackTarget = found.Get<LivingEntity>() is { } target && CanStrike(unit, target) ? target : null;
        if (unit.IsDead || !unit.AttackResponseManager(targetTag, unit.attackTarget?.Object)) RpcAttackResp();
    }

    [Rpc]
    void AttackResp()
    {
        noMoveCommandTime = 0;
        waitForRespond = false;
    }

    [Target(IsKept = true)]
    void ChangeCameraTarget(SceneObject? target)
    {
        if (target != null) camCon?.target = target;
    }

    [Target]
    void SendAttackTarget(uint objId) =>
        attackIndicatorDisplayer?.SetCurrentTargetEntity(Peer.Network.Find<LivingEntity>(objId));

    [Target]
    void SendClearAttackTarget()
    {
        if (hero is { } unit) unit.attackTarget = null;
        attackIndicatorDisplayer?.SetCurrentTargetEntity(null);
    }

    /// <summary>Whether the hero's side sees the target and may hurt it.</summary>
    static bool IsFair(HeroBase unit, LivingEntity? target) => target is { IsCanTargeted: true, IsInvisibility: false }
        && target.fraction != unit.fraction && target.IsSeenByFraction(unit.fraction);

    static bool CanStrike(HeroBase unit, LivingEntity target) => IsFair(unit, target)
        && Vector3.Distance(unit.Object.Position, target.Object.Position)
        <= unit.GetCalculatedStats(StatsType.attackRange) + LivingEntity.BreadthOf(target) + RangeTolerance;

    /// <summary>Owner: the player walks away from the fight.</summary>
    void BreakOffAttack(HeroBase unit, Vector3 direction)
    {
        attackBool = false;
        StandStill(unit);
        var facing = unit.clientIsStop ? Object.Forward : direction;
        CmdClearHeroAgentDestination(facing);
        unit.lookRot = Turn.Along(facing, unit.lookRot);
        noCommandTime = unit.noCommandTick = unit.StepsBetweenAttacks();
    }

    void Chase(HeroBase unit, Vector3 place)
    {
        if (unit.agent is not { } agent) return;
        agent.Destination = place;
        unit.lookRot = Turn.Along(agent.Velocity, unit.lookRot);
        if (chased == place) return;
        chased = place;
        CmdMoveRequestDirectionalOnAttack(place);
    }

    void HoldWalking()
    {
        if (noMoveCommandTime <= 0) noMoveCommandTime += NoMoveConstant;
    }
}
