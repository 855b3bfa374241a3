/*
 * Turns zero health into a death, driven by the behaviour tick. The first dead tick runs OnDeath,
 * strips buffs, then calls Fall, which schedules the removal; later dead ticks only strip buffs.
 * isRanOnDeath tells the two apart.
 */
using Tidehold.Engine.Ground;

namespace Tidehold.Game.Simulation;

/// <summary>The end of a unit. Heroes come back instead.</summary>
public partial class LivingEntity
{
    const double SecondsAsCorpse = 2.5, SecondsUntilGone = 10;

    /// <summary><see cref="onEntityDeadCallback"/> was raised in this life.</summary>
    public bool callWhenDeadAtOnce;
    public bool isRanOnDeath;

    /// <summary>One tick of the unit's behaviour, or of its death.</summary>
    public virtual void BehaviourManager()
    {
        if (!IsDead)
        {
            IdealBehaviour();
            return;
        }
        // Read before OnDeath sets the flag; testing the flag afterwards would skip Fall.
        var hasJustDied = !isRanOnDeath;
        if (hasJustDied) OnDeath();
        RemoveBuffsThatEndWithDeath();
        if (hasJustDied) Fall();
    }

    public virtual void OnDeath()
    {
        if (!onEntityDeadCallback.IsEmpty && !callWhenDeadAtOnce)
        {
            // Set before the call, so a callback that leads back into OnDeath does not raise it
            // twice.
            callWhenDeadAtOnce = true;
            onEntityDeadCallback.Invoke();
        }
        if (agent != null) agent.IsStopped = true;
        anim?.Set(ActionNames.IsDead, true);
        if (this is not (HeroBase or Tower))
        {
            netController?.RpcToBelowGround();
            netController?.RpcDestroyAllVfxOnDeath();
        }
        isRanOnDeath = true;
    }

    void Fall()
    {
        if (this is Tower) netController?.RpcDestroyAllVfxOnDeath();
        // The radius queries find units through their colliders, so they stop returning the
        // corpse.
        Object.Get<Collider>()?.Remove();
        After(SecondsAsCorpse, () =>
        {
            netController?.RpcDestroyAllVfxOnDeath();
            Remove();
        });
        if (this is not Tower) Object.RemoveAfter(SecondsUntilGone);
    }
}
