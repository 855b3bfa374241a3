namespace Tidehold.Game.Simulation;

/// <summary>How fast the unit walks, and moving it at once.</summary>
public partial class LivingEntity
{
    /// <summary>A walk speed stat of so many points covers so many units a second.</summary>
    const float UsualWalkStat = 390, UsualWalkSpeed = 5.5f;

    /// <summary>The stat as the agent last took it.</summary>
    float walkSpeed;

    /// <summary>What buffs and items add to the walking speed, in percent.</summary>
    public float MovementSpeedPercent
    {
        get => multiplierStats[StatsType.walkSpeed];
        set
        {
            multiplierStats[StatsType.walkSpeed] = value;
            UpdateWalkSpeed();
        }
    }

    /// <summary>Walks at a speed; the walking motion keeps up with it.</summary>
    public void SetAgentSpeed(float speed)
    {
        if (dataBase is { } kind) anim?.Set(ActionNames.Speed, speed / UsualWalkSpeed * UsualWalkStat / kind.stats[StatsType.walkSpeed]);
        if (agent != null) agent.Speed = speed;
    }

    public Vector3 GetVelocity() => agent?.Velocity ?? Vector3.Zero;

    /// <summary>Puts the unit elsewhere, on all clients too.</summary>
    public void Warp(Vector3 pos)
    {
        ForcedMoves++;
        agent?.Warp(pos);
        if (!IsClient) netController?.RpcSetWarpPositon(pos);
    }

    /// <summary>Plays the walking motion for as long as the agent moves.</summary>
    protected void AnimateWalk() => anim?.Set(ActionNames.IsMoving, GetVelocity() != default);

    /// <summary>Server: when the stat has changed, the agent takes it, and so does the owner's replica.</summary>
    void UpdateWalkSpeed()
    {
        var speed = GetCalculatedStats(StatsType.walkSpeed);
        if (IsClient || speed == walkSpeed || agent == null) return;
        SetAgentSpeed(walkSpeed = speed);
        Player?.RpcSetPlayerWalkSpeed(speed);
    }
}
