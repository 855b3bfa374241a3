namespace Tidehold.Engine.Ground;

/// <summary>
/// The ground on which the agents of a scene walk. The mesh is shared by all scenes of its map; without one, a scene is
/// an endless plain.
/// </summary>
public sealed class Walkable
{
    /// <summary>The exponential decay rate of the overlap between agents, per second.</summary>
    const float SeparationRate = 8;

    /// <summary>Shares of a stride into another agent. It is never braked wholly, so nobody is trapped.</summary>
    const float Braking = 0.5f, Swerving = 0.7f;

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
        PushApart(seconds);
    }

    void PushApart(float seconds)
    {
        var share = 1 - MathF.Exp(-SeparationRate * seconds);
        if (stances.Length < agents.Count) stances = new Stance[agents.Count * 2];
        for (var i = 0; i < agents.Count; i++) stances[i] = new Stance(agents[i].Ground, agents[i].Radius, agents[i].HoldsGround, agents[i].Stride(seconds));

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
                if ((one.Holds && agents[k].IsSlipping) || (other.Holds && agents[i].IsSlipping)) continue;

                distance = MathF.Sqrt(distance);
                // Agents at the same point separate in a direction given by their index.
                var away = distance > 1e-3f ? apart / distance : GroundPlane.Direction(i);
                var push = (reach - distance) * share;
                if (!one.Holds) one.Push += away * (other.Holds ? push : push / 2) + Swerve(one, other, away);
                if (!other.Holds) other.Push += -away * (one.Holds ? push : push / 2) + Swerve(other, one, -away);
            }
            if (one.Push != default) agents[i].Jostle(one.Push);
        }
    }

    /// <summary>Turns the part of a stride that runs into another agent aside, so that a crowd spreads round its goal.</summary>
    static Vector2 Swerve(in Stance walker, in Stance other, Vector2 away)
    {
        var closing = MathF.Min(-Vector2.Dot(walker.Stride, away), -Vector2.Dot(walker.Stride - other.Stride, away));
        if (closing <= 0) return default;
        var aside = new Vector2(-away.Y, away.X);
        return (away * Braking + (Vector2.Dot(aside, walker.Stride) >= 0 ? aside : -aside) * Swerving) * closing;
    }

    /// <param name="Stride">What it walked in this step.</param>
    record struct Stance(Vector2 At, float Radius, bool Holds, Vector2 Stride)
    {
        public Vector2 Push;
    }
}
