namespace Tidehold.Game.Simulation.Maps;

/// <summary>Where a bird is born, and between which points it flies.</summary>
public sealed record MapNest(Vector3 At, Vector3 PatrolFrom, Vector3 PatrolTo)
{
    internal MapNest Turned(HalfTurn turn) => new(turn.Of(At), turn.Of(PatrolFrom), turn.Of(PatrolTo));
}
