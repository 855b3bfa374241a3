namespace Tidehold.Client.Models;

static class Ease
{
    /// <summary>From 0 to 1, starting and ending slowly.</summary>
    public static float SmoothStep(float share) => share * share * (3 - 2 * share);
}
