namespace Tidehold.Game.Simulation.Maps;

/// <summary>A box whose length runs along its yaw.</summary>
public sealed record MapBox(string Name, Vector3 At, float Width, float Length, float Yaw)
{
    internal MapBox Turned(HalfTurn turn) => this with { At = turn.Of(At), Yaw = turn.Of(Yaw) };
}
