namespace Tidehold.Game.Simulation.Maps;

/// <summary>Something to walk round, by its outline.</summary>
public sealed record MapWall(string Name, WallKind Kind, float Height, Vector2[] Outline)
{
    internal MapWall Turned(HalfTurn turn) => this with { Outline = turn.Of(Outline) };
}
