namespace Tidehold.Game.Simulation;

/// <summary>Takes its owner's freedom to act. A player in its grip can use only the spell that breaks it.</summary>
public abstract class ControlDebuff : DurationBuff
{
    protected ControlDebuff(int id, LivingEntity owner, int duration, AbnormalStatusType status, bool removeWhenDead = true)
        : base(id, owner, duration, removeWhenDead) => abnormalStatusType = status;

    protected bool IsTooBig => owner.Object.Tag is Tags.BigMinion or Tags.Tower;

    /// <summary>Blocks the buttons on the owner's screen for a number of steps.</summary>
    protected void BlockPlayer(int steps) =>
        owner.Player?.TargetSendBlockingUIDuration(null, steps, owner is HeroBase hero && hero.spellName == BattleSpells.Purify);
}
