using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>
/// Server: the hero keeps up with its player, who walks ahead on his own screen: between his reports, when a lost packet
/// holds them up, and never faster than it can walk.
/// </summary>
public sealed partial class PlayerControllerTidehold
{
    /// <summary>Seconds of walking that reports may catch up on after a delay.</summary>
    const float MostCatchUp = 0.6f;

    /// <summary>The fraction of a second's way that a step may be too long.</summary>
    const float StepTolerance = 0.033333335f;

    /// <summary>Honest players get ahead too, while a swing, a skill or a slowing holds the hero on the server.</summary>
    const float UnitsOfDoubt = 6;

    /// <summary>Seconds for which a hero walks on when its player's reports are late.</summary>
    const float MostCoasting = 0.6f;

    /// <summary>Where the player was going by his last report.</summary>
    Vector3 course, reported;

    /// <summary>The hero isn't yet where its player says it is.</summary>
    bool isBehind;
    Vector3 stood;
    float wayLeft;
    double lastReport;

    /// <summary>Between two reports, and when a lost packet holds them up, the hero goes on as it went.</summary>
    void Coast(NavAgent agent)
    {
        var since = Peer.Clock.Now - lastReport;
        if (since > MostCoasting) course = default;
        if (course != default && since > StepSeconds / 2) agent.Move(course * (agent.Speed * StepSeconds));
    }

    /// <summary>
    /// Brings the hero to where its player says it is. Many small steps are no faster than a long one, and a report that was
    /// held up on its way may be longer; whatever is more than it can have walked, it has to walk here first.
    /// </summary>
    void Follow(NavAgent agent, Vector3 destination, Vector3 way)
    {
        var step = (destination - Object.Position) with { Y = 0 };
        var (length, possible) = (way.Length(), WayLeft(agent.Speed) + StepTolerance * agent.Speed);
        wayLeft -= Math.Min(length, possible);
        reported = destination;
        agent.ResetPath();
        isBehind = length > possible;
        if (isBehind)
        {
            if (length > possible + UnitsOfDoubt) Peer.Log.Capped(LogLevel.Warning, "Cheater suspected!!!!!!!!!!!", $"{Object.Name} of {ownerUserID} says it walked {length:0.0}");
            agent.Move(Turn.Unit(step) * Math.Min(possible, step.Length()));
            agent.Destination = destination;
        }
        else
        {
            agent.Move(step);
        }
        course = isBehind ? default : Turn.Unit(way);
        stood = Object.Position;
    }

    /// <summary>What the hero may still go, by the time that it has not used for walking.</summary>
    float WayLeft(float speed)
    {
        var now = Peer.Clock.Now;
        var most = (float)(now - lastReport) * speed;
        var gone = isBehind ? Math.Min(Vector3.Distance(Object.Position, stood), most) : 0;
        lastReport = now;
        return wayLeft = Math.Min(wayLeft + most - gone, MostCatchUp * speed);
    }
}
