namespace Tidehold.Game.Simulation.Maps;

/// <summary>Where something stands, and which way it looks.</summary>
public sealed record MapSpot(Vector3 At, float Yaw)
{
    internal MapSpot Turned(HalfTurn turn) => new(turn.Of(At), turn.Of(Yaw));
}
