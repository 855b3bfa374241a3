namespace Tidehold.Game.Simulation;

/// <summary>Where the hero goes, and where it looks.</summary>
public partial class HeroBase
{
    const float TurnPerTick = 0.25f;

    /// <summary>The target rotation, approached by a quarter each tick.</summary>
    public Quaternion lookRot = Quaternion.Identity;

    Vector3 updatedPosition, velocity;
    bool isCalculatedVelocityThisFrame;
    float sentYaw = float.NaN;

    /// <summary>How far the hero moved in the last tick.</summary>
    public Vector3 velocityCustom
    {
        get
        {
            if (isCalculatedVelocityThisFrame) return velocity;
            velocity = Object.Position - updatedPosition;
            updatedPosition = Object.Position;
            isCalculatedVelocityThisFrame = true;
            return velocity;
        }
    }

    /// <summary>Turns the hero at once, and with it all its replicas. A direction without a horizontal part keeps the facing.</summary>
    public void Face(Vector3 direction)
    {
        direction = direction is { X: 0, Z: 0 } ? Object.Forward : direction with { Y = 0 };
        Player?.RpcForceSendSkillRotation(direction);
        lookRot = Object.Rotation = Turn.Along(direction, Object.Rotation);
        SendRotation();
    }

    /// <summary>Stays as it stands, but tells where a skill without aim goes.</summary>
    public void FaceAhead()
    {
        Player?.RpcForceSendSkillRotation(Object.Forward);
        lookRot = Object.Rotation;
    }

    /// <summary>Walks there, unless a blow is on its way.</summary>
    public void Move(Vector3 destination)
    {
        if (!IsInCommandAttacking()) SetDestination(destination);
    }

    public void SetDestination(Vector3 point)
    {
        if (agent != null) agent.Destination = point;
    }

    /// <summary>Replicates the rotation when it has changed.</summary>
    protected void SendRotation()
    {
        var yaw = Turn.YawOf(Object.Rotation);
        if (MathF.Abs(yaw - sentYaw) < 1) return;
        sentYaw = yaw;
        Player?.RpcForceSendRotation(yaw);
    }

    /// <summary>Rotates a quarter towards the target rotation.</summary>
    void TickTurn() => Object.Rotation = Quaternion.Slerp(Object.Rotation, lookRot, TurnPerTick);
}
