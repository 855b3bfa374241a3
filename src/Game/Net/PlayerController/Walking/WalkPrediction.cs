using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>
/// Owner: walks his replica at once, by hand or along its agent's path, reports where it got, and takes the corrections of the
/// server's <see cref="WalkAuthority"/>.
/// </summary>
sealed class WalkPrediction(PlayerControllerTidehold player, HeroBase hero, NavAgent agent)
{
    /// <summary>Seconds between reports: on a straight line, and at the least.</summary>
    const double LongestPause = 0.2 - 1e-3, ShortestPause = TickSeconds - 1e-3;

    /// <summary>The cosine above which two headings are the same.</summary>
    const float StraightOn = 0.999f;

    /// <summary>When the player's machine hangs for longer, so does his hero: he would not see where it goes.</summary>
    const float LongestStride = 0.25f;

    /// <summary>A correction is blended in over these seconds, unless it is farther than a glide.</summary>
    const float GlideSeconds = 0.15f, LongestGlide = 3;

    const float SamePlace = 0.01f;

    byte lastCorrection;
    Vector3? pendingCorrection;

    /// <summary>What is left of the correction that is being blended in.</summary>
    Vector3 glide;
    float glideSeconds;

    Vector3 steered, heading, reportedHeading;
    Vector3 reported = hero.Object.Position;
    double lastReport, heldUntil;

    public bool MayWalk => player.MayWalk && Now >= heldUntil;

    /// <summary>Where the replica stands once its correction is blended in.</summary>
    Vector3 Position => hero.Object.Position + glide;
    double Now => hero.Peer.Clock.Now;

    /// <summary>One frame of walking by hand. False when the hero has to stand.</summary>
    public bool Walk(Vector3 direction)
    {
        if (!MayWalk) return false;
        agent.ResetPath();
        agent.Walk(direction, agent.Speed * MathF.Min(hero.Peer.Clock.Delta, LongestStride));
        steered = direction;
        return true;
    }

    /// <summary>Stops and says so at once: the request that follows finds the hero where its player sees it.</summary>
    public void Halt()
    {
        agent.ResetPath();
        steered = heading = default;
        Flush();
    }

    /// <summary>Stands until the server can have answered a request that will stop the hero, in place of being pulled back by it.</summary>
    public void HaltForAnswer()
    {
        Halt();
        heldUntil = Now + (hero.Peer.Network.Client?.Server?.RoundTrip ?? 0) + 2 * TickSeconds;
    }

    /// <summary>Reports now, if there is anything to report.</summary>
    public void Flush()
    {
        if (hero.clientIsStop || hero.IsCarried) return;
        if (heading == default && reportedHeading == default && (agent.IsPulled || Vector3.Distance(Position, reported) < SamePlace)) return;
        (reported, reportedHeading, lastReport) = (Position, heading, Now);
        player.CmdMoveRequestDirectional(Position, Turn.YawOf(hero.lookRot), heading != default, lastCorrection);
    }

    /// <param name="position">Null when the replica is known to stand there already.</param>
    public void Correct(byte number, Vector3? position)
    {
        (lastCorrection, pendingCorrection, reportedHeading) = (number, position, default);
        TakeCorrection();
    }

    /// <summary>Each frame, before the agent follows its path.</summary>
    public void DropPathIfStopped()
    {
        if (!MayWalk) agent.ResetPath();
        // On the server nothing drags the dead.
        if (hero.IsDead) agent.Velocity = Vector3.Zero;
    }

    /// <summary>Each frame, after the agent has followed its path.</summary>
    public void Step()
    {
        TakeCorrection();
        Glide();
        heading = agent.HasPath ? Turn.Unit(agent.Velocity) : steered;
        steered = default;
        hero.lookRot = Turn.Along(heading, hero.lookRot);
        if (Now - lastReport >= (Vector3.Dot(heading, reportedHeading) > StraightOn ? LongestPause : ShortestPause)) Flush();
    }

    void TakeCorrection()
    {
        if (hero.IsCarried) glide = default;
        if (hero.IsCarried || pendingCorrection is not { } position) return;
        (pendingCorrection, reported, glide) = (null, position, position - hero.Object.Position);
        glideSeconds = glide.Length() > LongestGlide ? 0 : GlideSeconds;
    }

    void Glide()
    {
        if (glide == default) return;
        var (goal, seconds) = (Position, hero.Peer.Clock.Delta);
        var isLast = glideSeconds <= seconds;
        agent.Warp(isLast ? goal : hero.Object.Position + glide * (seconds / glideSeconds));
        glideSeconds -= seconds;
        glide = isLast ? default : goal - hero.Object.Position;
    }
}
