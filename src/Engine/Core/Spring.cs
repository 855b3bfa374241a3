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
        var (omega, decay) = Coefficients(time, seconds);
        var offset = value - goal;
        var swing = (speed + omega * offset) * seconds;
        speed = (speed - omega * swing) * decay;
        return goal + (offset + swing) * decay;
    }

    /// <inheritdoc cref="Step(float, float, ref float, float, float)"/>
    public static Vector3 Step(Vector3 value, Vector3 goal, ref Vector3 speed, float time, float seconds)
    {
        var (omega, decay) = Coefficients(time, seconds);
        var offset = value - goal;
        var swing = (speed + omega * offset) * seconds;
        speed = (speed - omega * swing) * decay;
        return goal + (offset + swing) * decay;
    }

    static (float Omega, float Decay) Coefficients(float time, float seconds) => (2 / time, MathF.Exp(-2 / time * seconds));
}
