namespace Tidehold.Game.Net;

/// <summary>
/// The normal attack. Its button chooses a target; from then on the hero goes after it and strikes until the target is
/// gone or the player walks away. The owner's replica decides when to ask, the server whether and whom the blow hits.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Names no target: the hero swings at the air.</summary>
    const uint NoTarget = uint.MaxValue;

    /// <summary>Ticks for which an attack holds back the walking input.</summary>
    const int NoMoveConstant = 6;

    /// <summary>How much farther away a target may be for the server, which sees it later than the player did. Towers don't move.</summary>
    const float RangeTolerance = 1.5f, TowerRangeTolerance = 0.1f;

    /// <summary>The kind of target that the button asked for.</summary>
    public string attackTag = Tags.Hero;

    /// <summary>The hero goes after its target and strikes by itself.</summary>
    public bool attackBool;

    /// <summary>The hero stands until the server has answered the last request, or lets him walk before.</summary>
    public bool waitForRespond;

    /// <summary>The hero may walk again, but his swing isn't over: the server would refuse another.</summary>
    bool hasLeftSwing;

    /// <summary>The player pushes the hero about.</summary>
    public bool manualInput;
    public bool isCanAttackWhileMoving;

    /// <summary>Ticks until the next request, and until walking input counts again.</summary>
    public float noCommandTime, noMoveCommandTime;

    /// <summary>The tags of the attack keys that are down; the last one counts.</summary>
    readonly List<string> heldAttacks = [];

    /// <summary>Owner: an attack button was let go, or its key went down.</summary>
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
            HoldWalking();
            RequestAttack(target: null);
        }
    }

    /// <summary>Owner: stops, asks for one swing as soon as the last is over, and waits for the answer.</summary>
    public void RequestAttack(LivingEntity? target)
    {
        Prediction?.Halt();
        if (hasLeftSwing) return;
        waitForRespond = true;
        CmdAttackRequest(attackTag, target?.netController?.NetId ?? NoTarget);
    }

    /// <summary>Owner, each frame: a held attack key takes the next target as soon as there is one.</summary>
    void KeepAttacking(HeroBase unit)
    {
        if (heldAttacks is not [.., var tag] || noCommandTime > 0 || unit.IsDead || (attackBool && tag == attackTag)) return;
        if (unit.HasPredictedTarget(tag, (byte)unit.attackTargetMode)) PreCalAttackRequest(tag);
    }

    /// <summary>Owner, each frame while the attack is on. True when the hero walks.</summary>
    bool AutomaticFunction(HeroBase unit)
    {
        var target = unit.attackTarget;
        if (unit.IsDead || target is not { IsCanTargeted: true, isSeen: true })
        {
            if (target == null && !unit.IsDead) RequestAttack(target: null);
            unit.agent?.ResetPath();
            unit.attackTarget = null;
            attackBool = false;
            return false;
        }
        if (Prediction is not { MayWalk: true }) return false;
        if (!unit.IsInAttackRange())
        {
            // The chase is the replica's walk like any other, and reported as such.
            unit.SetDestination(target.Object.Position);
            return true;
        }
        unit.lookRot = Turn.Along(target.Object.Position - Object.Position, unit.lookRot);
        RequestAttack(target);
        return false;
    }

    [Command]
    void AttackRequest(string targetTag, uint netID)
    {
        if (hero is not { } unit) return;
        // Without a name the last target stays, if it could be named now.
        var target = Peer.Network.Find(netID) is { } found ? found.Get<LivingEntity>() : unit.attackTarget;
        unit.attackTarget = target != null && CanStrike(unit, target) ? target : null;
        if (!unit.AttackResponseManager(targetTag, unit.attackTarget?.Object)) RpcAttackResp();
    }

    [Rpc]
    void AttackResp()
    {
        noMoveCommandTime = 0;
        waitForRespond = hasLeftSwing = false;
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
    static bool IsFair(HeroBase unit, LivingEntity? target) => unit.CanAttack(target) && target.fraction != unit.fraction;

    static bool CanStrike(HeroBase unit, LivingEntity target) => IsFair(unit, target)
        && Vector3.Distance(unit.Object.Position, target.Object.Position)
        <= unit.ReachAgainst(target) + (target is Tower ? TowerRangeTolerance : RangeTolerance);

    /// <summary>Owner: the player walks away from the fight.</summary>
    void BreakOffAttack(HeroBase unit)
    {
        attackBool = false;
        unit.agent?.ResetPath();
        noCommandTime = unit.noCommandTick = unit.TicksBetweenAttacks();
    }

    void HoldWalking()
    {
        if (noMoveCommandTime <= 0) noMoveCommandTime = NoMoveConstant;
    }
}
