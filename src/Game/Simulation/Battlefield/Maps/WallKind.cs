namespace Tidehold.Game.Simulation.Maps;

public enum WallKind
{
    SeaWall,
    Ruin,
    Cliff,
    Trees,
    /// <summary>The low base of a tower.</summary>
    Pier,
}
