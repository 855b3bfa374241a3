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
    static readonly Vector2 halfBody = new(0.15f, 0.15f);

    /// <summary>Where the model stands on the unit when nothing lifts it.</summary>
    public Vector3 modelLocalPos;

    /// <summary>How high a knock-up holds the unit now; its player's camera goes along.</summary>
    public float knockUpHeight;

    /// <summary>Dashes through what is in the way, unless the end lies in it.</summary>
    public void StartStepWarp(Vector3 oldPos, Vector3 newPos, float duration, Action? afterWarpCallback = null)
    {
        if (isWarping) return;
        Run(StepWarp(oldPos, newPos, duration, afterWarpCallback, true));
        netController?.RpcStartStepWarp(oldPos, newPos, duration);
    }

    public IEnumerator<Wait> StepWarp(Vector3 oldPos, Vector3 newPos, float duration, Action? afterWarpCallback, bool isThroughWall)
    {
        if (agent != null) agent.AreaMask = DefaultAreaMask | LockAreaMask;
        var stopsAtWalls = !isThroughWall || IsBlocked(newPos, withTriggers: true);
        for (var progress = 0f; ; progress = MathF.Min(progress + Peer.Clock.Delta / duration, 1))
        {
            isWarping = true;
            var next = Vector3.Lerp(oldPos, newPos, progress);
            // Looking ahead, a dash ends before the wall and not in it.
            if (stopsAtWalls && progress > 0 && IsBlocked(next, withTriggers: true)) break;
            agent?.Warp(next);
            if (progress >= 1) break;
            yield return Wait.EndOfFrame;
        }
        isWarping = false;
        if (agent != null) agent.AreaMask = DefaultAreaMask;
        onWarpDoneCallback.Invoke();
        afterWarpCallback?.Invoke();
    }

    public void StartGravityWarp(Vector3 newPos, float duration, float force) => Run(StepGravityWarp(newPos, duration, force));

    public IEnumerator<Wait> StepGravityWarp(Vector3 newPos, float duration, float force)
    {
        for (var t = 0f; t < duration; t += StepSeconds)
        {
            if (agent != null) agent.Velocity += (newPos - Object.Position) * force;
            yield return Wait.Seconds(StepSeconds);
        }
    }

    /// <param name="knockbackDuration">Seconds of the flight.</param>
    /// <param name="stunDuration">Steps of the stun that follows every flight, also a short one.</param>
    public void StartStepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDuration)
    {
        Run(StepKnockback(oldPos, newPos, knockbackDuration, stunDuration));
        netController?.RpcStartStepKnockback(oldPos, newPos, knockbackDuration, stunDuration);
    }

    public IEnumerator<Wait> StepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDuration)
    {
        var progress = 0f;
        do
        {
            Lift(progress == 0 ? 0 : KnockbackHop - Arc(progress));
            isKnockback = true;
            agent?.Warp(Vector3.Lerp(oldPos, newPos, progress));
            yield return Wait.EndOfFrame;
            progress += Peer.Clock.Delta / knockbackDuration;
        }
        while (progress < 1 && !IsUnhindered && !IsBlocked(Object.Position));
        Lift(0);
        isKnockback = false;
        // The clients hear of the stun from the server, which may refuse it.
        if (!IsClient) AddUniqueBuff(new StunDebuff(BuffID_StunDebuff, this, stunDuration));
    }

    /// <param name="knockUpDuration">Steps in the air.</param>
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

    /// <summary>The mini-boss leaps down to its place.</summary>
    public void StartSpawnMiniBoss(Vector3 oldPos, Vector3 newPos, float jumpDuration)
    {
        Run(MiniBossStartSpawnLerpToPos(oldPos, newPos, jumpDuration));
        netController?.RpcStartStepKnockUp(10, 0);
    }

    public IEnumerator<Wait> MiniBossStartSpawnLerpToPos(Vector3 oldPos, Vector3 newPos, float jumpDuration)
    {
        var stopsAtWalls = IsBlocked(newPos);
        for (var progress = 0f; progress < 1; progress += Peer.Clock.Delta / jumpDuration)
        {
            if (stopsAtWalls && IsBlocked(Object.Position)) yield break;
            Object.Forward = newPos - Object.Position;
            agent?.Warp(Vector3.Lerp(oldPos, newPos, progress));
            yield return Wait.NextFrame;
        }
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
