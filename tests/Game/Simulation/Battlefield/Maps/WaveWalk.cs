using Tidehold.Engine.Ground;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Game.Tests.Simulation.Maps;

/// <summary>The way of one side's minions down a lane, walked by a real agent as minions walk: a waypoint is dropped before it is reached.</summary>
sealed class WaveWalk
{
    const float NearWaypoint = 10, Frame = 0.05f;

    readonly List<Vector3> steps = [];

    public WaveWalk(MapGround ground, MapLane lane)
    {
        using var peer = new Peer("walk");
        var scene = peer.Scenes.Active;
        ground.Lay(scene);
        var minion = scene.Create("Minion", made =>
        {
            made.Position = lane.MinionSpawn.At;
            made.Add<NavAgent>();
        });
        var agent = minion.Get<NavAgent>()!;
        foreach (var waypoint in lane.Waypoints)
        {
            agent.Destination = waypoint;
            while (agent.HasPath && Vector3.Distance(minion.Position, waypoint) >= NearWaypoint)
            {
                steps.Add(minion.Position);
                peer.Frame(Frame);
            }
        }
    }

    /// <summary>Where two waves that leave together come face to face.</summary>
    public Vector3 Meets(WaveWalk other)
    {
        var at = steps.Zip(other.steps).TakeWhile(pair => Vector3.Distance(pair.First, pair.Second) > 1).Count();
        return (steps[at] + other.steps[at]) / 2;
    }

    public float DistanceTo(Vector3 place) => steps.Min(step => Vector3.Distance(step, place));

    /// <summary>How far apart two ways run at most, away from the bases.</summary>
    public float WidestGap(WaveWalk other) =>
        steps.Where(step => Vector3.Distance(step, steps[0]) > 20 && Vector3.Distance(step, steps[^1]) > 20).Max(other.DistanceTo);

    /// <summary>How long the way is from the point nearest to one place to that nearest to another.</summary>
    public float Length(Vector3 from, Vector3 to) => MathF.Abs(Step(from) - Step(to)) * Vector3.Distance(steps[0], steps[1]);

    int Step(Vector3 place) => steps.IndexOf(steps.MinBy(step => Vector3.Distance(step, place)));
}
