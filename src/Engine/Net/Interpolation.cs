namespace Tidehold.Engine.Net;

/// <summary>
/// Interpolates a replica to the last snapshot, and extrapolates while the next one is late. Whatever else moves or turns the
/// replica ends that.
/// </summary>
struct Interpolation
{
    /// <summary>The longest extrapolation, in seconds.</summary>
    const float MaxExtrapolation = 0.3f;

    Vector3 from, to, extrapolation;
    float fromYaw, toYaw;
    float duration, elapsed;

    /// <summary>How the last step left the replica.</summary>
    Vector3 position;
    Quaternion rotation;

    public Interpolation(SceneObject replica, NetPose goal, Vector3 extrapolation, float duration)
    {
        (position, rotation) = (replica.Position, replica.Rotation);
        (from, fromYaw) = (position, Turn.YawOf(rotation));
        (to, toYaw) = (goal.Position, goal.Yaw);
        (this.extrapolation, this.duration) = (extrapolation, duration);
    }

    public readonly float Length => Vector3.Distance(from, to);
    readonly bool IsOver => elapsed >= duration + (extrapolation == default ? 0 : MaxExtrapolation);

    /// <summary>Something else has moved the replica, as a blink or a dash.</summary>
    public readonly bool IsOvertaken(SceneObject replica) => replica.Position != position;

    public void Step(SceneObject replica, float seconds)
    {
        if (IsOver || IsOvertaken(replica)) return;
        elapsed += seconds;
        var share = Math.Min(elapsed / duration, 1);
        replica.Position = position = Vector3.Lerp(from, to, share) + extrapolation * Math.Clamp(elapsed - duration, 0, MaxExtrapolation);
        if (replica.Rotation == rotation) replica.Rotation = rotation = Turn.Yaw(fromYaw + MathF.IEEERemainder(toYaw - fromYaw, 360) * share);
    }
}
