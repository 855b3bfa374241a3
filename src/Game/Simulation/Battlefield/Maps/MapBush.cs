namespace Tidehold.Game.Simulation.Maps;

/// <summary>A bush, one box or two connected ones of the same half.</summary>
public sealed record MapBush(string Id, string Name, Vector3 At, float Width, float Length, float Yaw, string? Connected = null)
{
    internal MapBush Turned(HalfTurn turn) => this with { At = turn.Of(At), Yaw = turn.Of(Yaw) };
}
