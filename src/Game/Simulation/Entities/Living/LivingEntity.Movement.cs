namespace Tidehold.Game.Simulation;

/// <summary>How fast the unit walks, and moving it at once.</summary>
public partial class LivingEntity
{
    /// <summary>What buffs and items add to the walking speed, in percent.</summary>
    public float MovementSpeedPercent
    {
        get => multiplierStats[StatsType.walkSpeed];
        set
        {
            multiplierStats[StatsType.walkSpeed] = value;
            anim?.Set(ActionNames.Speed, value / 100 + 1);
            if (agent == null) return;
            agent.Speed = GetCalculatedStats(StatsType.walkSpeed);
            Player?.RpcSetPlayerWalkSpeed(agent.Speed);
        }
    }

    /// <summary>Walks at a speed; the walking motion keeps up with it.</summary>
    public void SetAgentSpeed(float speed)
    {
        if (dataBase is { } kind) anim?.Set(ActionNames.Speed, speed / 5.5f * 390 / kind.stats[StatsType.walkSpeed]);
        if (agent != null) agent.Speed = speed;
    }

    public Vector3 GetVelocity() => agent?.Velocity ?? Vector3.Zero;

    /// <summary>Puts the unit elsewhere, on all clients too.</summary>
    public void Warp(Vector3 pos)
    {
        agent?.Warp(pos);
        if (!IsClient) netController?.RpcSetWarpPositon(pos);
    }
}
