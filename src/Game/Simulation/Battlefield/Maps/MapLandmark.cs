/*
 * Names a landmark; turning it moves the place and keeps the height.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapLandmark(string Name, Vector3 At, float Height)
{
    internal MapLandmark Turned(HalfTurn turn) => this with { At = turn.Of(At) };
}
