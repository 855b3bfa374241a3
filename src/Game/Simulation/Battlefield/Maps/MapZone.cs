namespace Tidehold.Game.Simulation.Maps;

/// <summary>A part of the map that has a name and a look of its own.</summary>
public sealed record MapZone(string Name, Vector3 At, float Radius)
{
    internal MapZone Turned(HalfTurn turn) => this with { At = turn.Of(At) };
}
