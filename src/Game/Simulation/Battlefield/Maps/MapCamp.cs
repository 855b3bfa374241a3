/*
 * Places a camp; turning it moves spot and yaw but keeps the kind.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapCamp(JungleCampSpawner.JungleType Kind, Vector3 At, float Yaw)
{
    internal MapCamp Turned(HalfTurn turn) => this with { At = turn.Of(At), Yaw = turn.Of(Yaw) };
}
