namespace Tidehold.Game.Simulation;

public sealed partial class Bush
{
    /// <summary>Who is in a bush.</summary>
    public enum BushStateFraction
    {
        BLUE,
        RED,
        BOTH,
        BLUE_JUNG,
        RED_JUNG,
        NONE,
    }
}
