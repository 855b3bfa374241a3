namespace Tidehold.Client;

/// <summary>Ways from one number to another.</summary>
static class Ease
{
    /// <summary>From 0 to 1, starting and ending slowly.</summary>
    public static float SmoothStep(float share) => share * share * (3 - 2 * share);

    /// <summary>As the shaders' <c>smoothstep</c>: 0 up to the first edge, 1 from the second on.</summary>
    public static float SmoothStep(float from, float to, float value) => SmoothStep(Math.Clamp((value - from) / (to - from), 0, 1));

    /// <summary>Moves a value towards its goal, by at most a step.</summary>
    public static float Towards(float value, float goal, float step) => value + Math.Clamp(goal - value, -step, step);
}
