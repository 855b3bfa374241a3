namespace Tidehold.Engine;

/// <summary>
/// A critically damped spring: eases a value to its goal without overshoot.
/// The caller keeps the speed from step to step.
/// </summary>
public static class Spring
{
    /// <param name="time">Roughly the time to reach the goal.</param>
    /// <param name="seconds">The time step.</param>
    public static float Step(float value, float goal, ref float speed, float time, float seconds)
    {
        var (pull, left) = Of(time, seconds);
        var way = value - goal;
        var swing = (speed + pull * way) * seconds;
        speed = (speed - pull * swing) * left;
        return goal + (way + swing) * left;
    }

    /// <inheritdoc cref="Step(float, float, ref float, float, float)"/>
    public static Vector3 Step(Vector3 value, Vector3 goal, ref Vector3 speed, float time, float seconds)
    {
        var (pull, left) = Of(time, seconds);
        var way = value - goal;
        var swing = (speed + pull * way) * seconds;
        speed = (speed - pull * swing) * left;
        return goal + (way + swing) * left;
    }

    static (float Pull, float Left) Of(float time, float seconds) => (2 / time, MathF.Exp(-2 / time * seconds));
}
