/*
 * Passes a monster's reward from holder to killer: Begin subscribes OnKilled to the owner's death,
 * and OnKilled gives the killer a new buff of the same kind through ForKiller. Subclasses supply
 * the texts, the effect and the copy.
 */
namespace Tidehold.Game.Simulation;

/// <summary>What the blue and the red monster leave to their killer. Who kills its holder takes it over.</summary>
public abstract class JungleRewardBuff(int id, LivingEntity owner, int duration) : DurationBuff(id, owner, duration, removeWhenDead: true)
{
    const int DurationWhenTaken = 900;

    public void OnKilled(LivingEntity killer)
    {
        if (!killer.IsLive()) return;
        if (killer.IsDead && killer.GetBuffByID(buffID) is DurationBuff { durationTick: > DurationWhenTaken }) return;
        killer.AddUniqueBuff(ForKiller(killer, DurationWhenTaken));
    }

    protected abstract string Greeting { get; }
    protected abstract string EffectName { get; }
    protected abstract JungleRewardBuff ForKiller(LivingEntity killer, int duration);
    protected abstract void Show(PlayerControllerTidehold player);

    protected override void Begin()
    {
        // Listens before the check for a player, so that a holder without one still hands the buff
        // on.
        Listen(owner.onKilledCallback, OnKilled);
        if (owner.Player is not { } player) return;
        player.TargetSendAddBuffCountdownToRemoveMiniportrait(null, buffID, duration);
        player.TargetSendTextAlert(null, Greeting);
        Show(player);
    }

    /// <summary>
    /// Ends the effect by name, so EffectName must name the one that Show starts.
    /// </summary>
    protected sealed override void End()
    {
        owner.Player?.RpcDestroyVfx(EffectName);
        owner.Player?.TargetSendRemoveBuffMiniportrait(null, buffID);
    }
}
