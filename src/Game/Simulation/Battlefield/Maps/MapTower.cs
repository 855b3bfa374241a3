namespace Tidehold.Game.Simulation.Maps;

/// <summary>Where a tower stands. Tier 1 is the outermost, 3 the one at the base.</summary>
public sealed record MapTower(int Tier, Vector3 At)
{
    internal MapTower Turned(HalfTurn turn) => this with { At = turn.Of(At) };
}
