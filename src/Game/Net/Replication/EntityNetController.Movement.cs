namespace Tidehold.Game.Net;

/// <summary>Movement that is forced on the entity: clients go through the same steps with their replica.</summary>
public partial class EntityNetController
{
    const float SecondsUntilSinking = 4, SecondsSinking = 3;

    [Rpc]
    void StartStepGravity(Vector3 newPos, float duration, float force) => Unit?.StartGravityWarp(newPos, duration, force);

    /// <summary>Like a knockback it starts from where the player sees the entity, or that would jump back first.</summary>
    [Rpc]
    void StartStepWarp(Vector3 oldPos, Vector3 newPos, float duration)
    {
        if (Unit is { } unit) Run(unit.StepWarp(unit.Object.Position, newPos, duration));
    }

    [Rpc]
    void SetWarpPositon(Vector3 newPos)
    {
        if (Unit is not { } unit) return;
        if (unit.agent != null) unit.Warp(newPos);
        else Object.Position = newPos;
    }

    [Rpc]
    void StartStepKnockback(Vector3 oldPos, Vector3 newPos, float knockbackDuration, int stunDaration)
    {
        if (Unit is { } unit) Run(unit.StepKnockback(unit.Object.Position, newPos, knockbackDuration, stunDaration));
    }

    [Rpc]
    void StartStepKnockUp(int knockUpDuration, int stunDaration)
    {
        if (Unit is { } unit) Run(unit.StepKnockUp(knockUpDuration, stunDaration));
    }

    [Rpc(IsKept = true)]
    void ToBelowGround() => Run(Sink(CallAge));

    /// <summary>Shows or hides what a monster's blow leaves on the ground, and binds its effect to the monster.</summary>
    [Rpc(IsKept = true)]
    void SetModelActive(bool value, SceneObject? owner)
    {
        Object.Get<VFXSubscriber>()?.Initialized(owner?.Get<LivingEntity>());
        target?.model?.IsShown = value;
    }

    [Rpc(IsKept = true)]
    void SetIsStoppedStartGame(bool isStopped)
    {
        if (Unit is HeroBase hero) hero.isReviving = isStopped;
    }

    /// <param name="age">Seconds since the death.</param>
    IEnumerator<Wait> Sink(float age)
    {
        if (age < SecondsUntilSinking) yield return Wait.Seconds(SecondsUntilSinking - age);
        if (target?.model is not { } model) yield break;
        var height = model.Position.Y;
        for (var depth = MathF.Max(age - SecondsUntilSinking, 0); ; depth += Peer.Clock.Delta)
        {
            model.Position = model.Position with { Y = height - MathF.Min(depth, SecondsSinking) };
            model.Forward = Object.Forward;
            if (depth >= SecondsSinking) yield break;
            yield return Wait.EndOfFrame;
        }
    }
}
