namespace Tidehold.Engine.Net;

/// <summary>Interpolates a replica to the last snapshot, and extrapolates while the next one is late.</summary>
struct Interpolation
{
    /// <summary>The longest extrapolation, in seconds.</summary>
    const float MaxExtrapolation = 0.3f;

    Vector3 from, to, extrapolation;
    float fromYaw, toYaw;
    float duration, elapsed;

    public Interpolation(SceneObject replica, NetPose goal, Vector3 extrapolation, float duration)
    {
        (from, fromYaw) = (replica.Position, Turn.YawOf(replica.Rotation));
        (to, toYaw) = (goal.Position, goal.Yaw);
        (this.extrapolation, this.duration) = (extrapolation, duration);
    }

    public readonly float Length => Vector3.Distance(from, to);
    public readonly bool IsOver => elapsed >= duration + (extrapolation == default ? 0 : MaxExtrapolation);

    public void Step(SceneObject replica, float seconds)
    {
        elapsed += seconds;
        var share = Math.Min(elapsed / duration, 1);
        replica.Position = Vector3.Lerp(from, to, share) + extrapolation * Math.Clamp(elapsed - duration, 0, MaxExtrapolation);
        replica.Rotation = Turn.Yaw(fromYaw + MathF.IEEERemainder(toYaw - fromYaw, 360) * share);
    }
}
