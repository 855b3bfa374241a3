namespace Tidehold.Game.Simulation.Maps;

/// <summary>Shallow water within an outline, but not within the dry ones.</summary>
public sealed record MapWater(Vector2[] Outline, Vector2[][] Dry)
{
    internal MapWater Turned(HalfTurn turn) => new(turn.Of(Outline), [.. Dry.Select(turn.Of)]);
}
