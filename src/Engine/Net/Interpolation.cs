namespace Tidehold.Engine.Net;

/// <summary>Interpolates a replica to the last snapshot, and extrapolates while the next one is late.</summary>
struct Interpolation
{
    /// <summary>The longest extrapolation, in seconds.</summary>
    const float MaxExtrapolation = 0.3f;

    Vector3 from, to, speedBeyond;
    float fromYaw, toYaw;
    float duration, elapsed;

    public Interpolation(SceneObject copy, NetPlace goal, Vector3 speedBeyond, float duration)
    {
        (from, fromYaw) = (copy.Position, Turn.YawOf(copy.Rotation));
        (to, toYaw) = (goal.Position, goal.Yaw);
        (this.speedBeyond, this.duration) = (speedBeyond, duration);
    }

    public readonly float Length => Vector3.Distance(from, to);
    public readonly bool IsOver => elapsed >= duration + (speedBeyond == default ? 0 : MaxExtrapolation);

    public void Step(SceneObject copy, float seconds)
    {
        elapsed += seconds;
        var share = Math.Min(elapsed / duration, 1);
        copy.Position = Vector3.Lerp(from, to, share) + speedBeyond * Math.Clamp(elapsed - duration, 0, MaxExtrapolation);
        copy.Rotation = Turn.Yaw(fromYaw + MathF.IEEERemainder(toYaw - fromYaw, 360) * share);
    }
}
