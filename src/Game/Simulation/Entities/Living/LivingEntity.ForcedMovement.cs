using Tidehold.Engine.Ground;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Simulation;

/// <summary>
/// Dashes, knockbacks, knock-ups and pulls. The server moves the unit and tells the clients once where from, where to and how long; they
/// run the same steps on their replicas.
/// </summary>
public partial class LivingEntity
{
    const float KnockbackHop = 1, KnockUpLift = 3;

    /// <summary>The distance between two tests for a wall, less than the tested box is wide.</summary>
    const float WallProbe = 0.2f;

    static readonly Vector2 halfBody = new(0.15f, 0.15f);

    int carries;

    /// <summary>Where the model stands on the unit when nothing lifts it.</summary>
    public Vector3 modelLocalPos;

    /// <summary>How high a knock-up holds the unit now; its player's camera goes along.</summary>
    public float knockUpHeight;

    /// <summary>A dash or a knockback moves the unit now.</summary>
    public bool IsCarried => carries > 0;

    /// <summary>Counts warps, dashes and knockbacks. A new one ends the one before it.</summary>
    public int ForcedMoves { get; private set; }

    /// <summary>Dashes along a line. It passes walls only if it may and its end is free; else it ends before the first.</summary>
    public void StartStepWarp(Vector3 oldPos, Vector3 newPos, float duration, Action? afterWarpCallback = null, bool isThroughWall = true)
    {
        if (isWarping || HasFallen) return;
        if (!isThroughWall || !CanDashTo(newPos)) EndAtWall(oldPos, ref newPos, ref duration, withTriggers: true);
        netController?.RpcStartStepWarp(oldPos, newPos, duration);
        Run(StepWarp(oldPos, newPos, duration, afterWarpCallback));
    }

    /// <summary>Whether a dash may end at a place.</summary>
    public bool CanDashTo(Vector3 place) => !IsBlocked(place, withTriggers: true);

    /// <summary>The dash itself, on the server and on the clients. Skills call <see cref="StartStepWarp"/>.</summary>
    internal IEnumerator<Wait> StepWarp(Vector3 oldPos, Vector3 newPos, float duration, Action? afterWarpCallback = null)
    {
        agent?.AreaMask = DefaultAreaMask | LockAreaMask;
        foreach (var _ in Carry(oldPos, newPos, duration))
        {
            isWarping = true;
            yield return Wait.EndOfFrame;
        }
        isWarping = false;
        agent?.AreaMask = DefaultAreaMask;
        onWarpDoneCallback.Invoke();
        afterWarpCallback?.Invoke();
    }

    public void StartGravityWarp(Vector3 newPos, float duration, float force) => Run(StepGravityWarp(newPos, duration, force));

    public IEnumerator<Wait> StepGravityWarp(Vector3 newPos, float duration, float force)
    {
        for (var t = 0f; t < duration; t += TickSeconds)
        {
            if (agent != null) agent.Velocity += (newPos - Object.Position) * force;
            yield return Wait.Seconds(TickSeconds);
        }
    }

    /// <param name="knockbackDuration">Seconds of the flight.</param>
    /// <param name="stunDuration">Ticks of the stun that follows every flight, also a short one.</param>
    public void StartStepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDuration)
    {
        EndAtWall(oldPos, ref newPos, ref knockbackDuration, withTriggers: false);
        Run(StepKnockback(oldPos, newPos, knockbackDuration, stunDuration));
        netController?.RpcStartStepKnockback(oldPos, newPos, knockbackDuration, stunDuration);
    }

    public IEnumerator<Wait> StepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDuration)
    {
        foreach (var progress in Carry(oldPos, newPos, knockbackDuration))
        {
            Lift(KnockbackHop - Arc(progress));
            isKnockback = true;
            yield return Wait.EndOfFrame;
            if (IsUnhindered) break;
        }
        Lift(0);
        isKnockback = false;
        // The clients hear of the stun from the server, which may refuse it.
        if (!IsClient) AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, this, stunDuration));
    }

    /// <param name="knockUpDuration">Ticks in the air.</param>
    /// <param name="stunDuration">Only travels along: the stun is the debuff's own.</param>
    public void StartStepKnockUp(int knockUpDuration, int stunDuration)
    {
        Run(StepKnockUp(knockUpDuration, stunDuration));
        netController?.RpcStartStepKnockUp(knockUpDuration, stunDuration);
    }

    public IEnumerator<Wait> StepKnockUp(int knockUpDuration, int stunDuration)
    {
        for (var progress = 0f; progress < 1 && !IsUnhindered; progress += Peer.Clock.Delta * TickRate / knockUpDuration)
        {
            isKnockUp = true;
            LiftFromEffects(KnockUpLift * Math.Clamp(1 - Arc(progress), 0, 1));
            yield return Wait.EndOfFrame;
        }
        isKnockUp = false;
        LiftFromEffects(0);
    }

    /// <summary>Moves the unit along a line, a frame's share for each progress that it yields, and at last to the very end.</summary>
    IEnumerable<float> Carry(Vector3 from, Vector3 to, float seconds)
    {
        var move = ++ForcedMoves;
        var follower = Object.Get<NetTransform>();
        carries++;
        follower?.Enabled = false;
        try
        {
            for (var time = 0f; time < seconds && move == ForcedMoves; time += Peer.Clock.Delta)
            {
                agent?.Warp(Vector3.Lerp(from, to, time / seconds));
                yield return time / seconds;
            }
            if (move == ForcedMoves) agent?.Warp(to);
        }
        finally
        {
            carries--;
            follower?.Enabled = !IsCarried;
        }
    }

    /// <summary>Shortens a straight move to end before the first wall, at the same speed.</summary>
    void EndAtWall(Vector3 from, ref Vector3 to, ref float seconds, bool withTriggers)
    {
        var whole = Vector3.Distance(from, to);
        if (whole == 0) return;
        var direction = (to - from) / whole;
        var free = MathF.Min(Vector3.Distance(from, agent?.Raycast(from, to) ?? to), whole);
        for (var probed = WallProbe; probed < free; probed += WallProbe)
            if (IsBlocked(from + direction * probed, withTriggers)) free = probed - WallProbe;
        to = from + direction * free;
        seconds *= free / whole;
    }

    static float Arc(float progress) => 4 * (progress - 0.5f) * (progress - 0.5f);

    void Lift(float height)
    {
        if (model != null) model.LocalPosition = modelLocalPos + new Vector3(0, height, 0);
    }

    /// <summary>Effects that follow a hero follow its model, but stay on the ground.</summary>
    void LiftFromEffects(float height)
    {
        Lift(height);
        knockUpHeight = height;
        if (this is not HeroBase) return;
        foreach (var effect in vfxSubscribed)
            if (effect.IsLive() && effect.Object.Tag == Tags.TrackHeroVfx)
                effect.Object.LocalPosition = modelLocalPos - new Vector3(0, height, 0);
    }

    bool IsBlocked(Vector3 at, bool withTriggers = false) =>
        Scene.Space.Overlap(at.OnGround(), halfBody, 0, 1 << Layers.UnWalkable, Peer.State<Found>().Bodies, withTriggers) > 0;
}
