namespace Tidehold.Game.Simulation;

/// <summary>Crowd control. Its victim can use no spell but Purify.</summary>
public abstract class ControlDebuff : DurationBuff
{
    protected ControlDebuff(int id, LivingEntity owner, int duration, AbnormalStatusType status, bool removeWhenDead = true)
        : base(id, owner, duration, removeWhenDead) => abnormalStatusType = status;

    protected bool IsTooBig => owner.Object.Tag is Tags.BigMinion or Tags.Tower;

    /// <summary>Ticks for which it still blocks the buttons.</summary>
    protected virtual int BlockTicks => 0;

    /// <summary>Blocks the buttons on the owner's screen for what is left of his longest block; called when one begins or ends.</summary>
    protected void BlockPlayer()
    {
        if (owner is not HeroBase { Player: { } player } hero) return;
        var ticks = 0;
        foreach (var buff in hero.appliedBuff)
            if (buff is ControlDebuff control) ticks = Math.Max(ticks, control.BlockTicks);
        player.TargetSendBlockingUIDuration(null, ticks, ticks == 0 || (hero.spellName == BattleSpells.Purify && !hero.IsFrozen));
    }
}
