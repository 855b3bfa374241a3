namespace Tidehold.Engine.Ground;

/// <summary>
/// The ground on which the agents of a scene walk. The mesh is shared by all scenes of its map; without one, a scene is
/// an endless plain.
/// </summary>
public sealed class Walkable
{
    /// <summary>The exponential decay rate of the overlap between agents, per second.</summary>
    const float Unease = 8;

    readonly List<NavAgent> agents = [];
    Stance[] stances = [];

    public NavMesh? Mesh
    {
        get;
        set
        {
            field = value;
            Finder = value == null ? null : new PathFinder(value);
            foreach (var agent in agents) agent.LoseFoothold();
        }
    }

    internal PathFinder? Finder { get; private set; }

    internal void Add(NavAgent agent) => agents.Add(agent);

    internal void Remove(NavAgent agent) => agents.Remove(agent);

    internal void Step(float seconds)
    {
        if (agents.Count == 0) return;
        for (var i = 0; i < agents.Count; i++) agents[i].Step(seconds);
        PushApart(1 - MathF.Exp(-Unease * seconds));
    }

    void PushApart(float share)
    {
        if (stances.Length < agents.Count) stances = new Stance[agents.Count * 2];
        for (var i = 0; i < agents.Count; i++) stances[i] = new Stance(agents[i].Ground, agents[i].Radius, agents[i].HoldsGround);

        for (var i = 0; i < agents.Count; i++)
        {
            ref var one = ref stances[i];
            for (var k = i + 1; k < agents.Count; k++)
            {
                ref var other = ref stances[k];
                var reach = one.Radius + other.Radius;
                var apart = one.At - other.At;
                var distance = apart.LengthSquared();
                if (distance >= reach * reach || (one.Holds && other.Holds)) continue;

                distance = MathF.Sqrt(distance);
                // Agents at the same point separate in a direction given by their index.
                var push = (distance > 1e-3f ? apart / distance : GroundPlane.Direction(i)) * ((reach - distance) * share);
                if (!one.Holds) one.Push += other.Holds ? push : push / 2;
                if (!other.Holds) other.Push -= one.Holds ? push : push / 2;
            }
            if (one.Push != default) agents[i].Push(one.Push);
        }
    }

    record struct Stance(Vector2 At, float Radius, bool Holds)
    {
        public Vector2 Push;
    }
}
