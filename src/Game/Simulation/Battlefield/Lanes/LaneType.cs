namespace Tidehold.Game.Simulation;

/// <summary>A lane, by where it lies on the map; both sides call it the same.</summary>
public enum LaneType
{
    Top,
    Middle,
    Bottom,
}
