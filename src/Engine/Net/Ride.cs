namespace Tidehold.Engine.Net;

/// <summary>A copy's way from where it stands to where the object was last, and on from there while the next word is late.</summary>
struct Ride
{
    /// <summary>Seconds for which it goes on as it went.</summary>
    const float MostAhead = 0.3f;

    Vector3 from, to, speedBeyond;
    float fromYaw, toYaw;
    float duration, elapsed;

    public Ride(SceneObject copy, NetPlace goal, Vector3 speedBeyond, float duration)
    {
        (from, fromYaw) = (copy.Position, Turn.YawOf(copy.Rotation));
        (to, toYaw) = (goal.Position, goal.Yaw);
        (this.speedBeyond, this.duration) = (speedBeyond, duration);
    }

    public readonly float Length => Vector3.Distance(from, to);
    public readonly bool IsOver => elapsed >= duration + (speedBeyond == default ? 0 : MostAhead);

    public void Step(SceneObject copy, float seconds)
    {
        elapsed += seconds;
        var share = Math.Min(elapsed / duration, 1);
        copy.Position = Vector3.Lerp(from, to, share) + speedBeyond * Math.Clamp(elapsed - duration, 0, MostAhead);
        copy.Rotation = Turn.Yaw(fromYaw + MathF.IEEERemainder(toYaw - fromYaw, 360) * share);
    }
}
