/*
 * Describes a round place; turning it keeps the radius.
 */
namespace Tidehold.Game.Simulation.Maps;

public sealed record MapDisc(Vector3 At, float Radius, float Yaw = 0)
{
    internal MapDisc Turned(HalfTurn turn) => this with { At = turn.Of(At), Yaw = turn.Of(Yaw) };
}
