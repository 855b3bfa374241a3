namespace Tidehold.Game.Simulation;

/// <summary>How a buff shows on its owner. Buffs that share a look show it until the last of them has ended.</summary>
public sealed record BuffLook
{
    /// <summary>Starts the effect for all players.</summary>
    public Action<LivingEntity>? Show { get; init; }

    public Action<LivingEntity>? Hide { get; init; }

    /// <summary>The mini-portrait that the owner's player sees.</summary>
    public BuffPortrait Portrait { get; init; }

    /// <summary>The id whose portrait stands for the buff, if not its own.</summary>
    public int? PortraitId { get; init; }

    /// <summary>An effect that a hero wears.</summary>
    /// <param name="seconds">After which it ends by itself.</param>
    public static BuffLook Worn(string effect, float seconds = LivingEntity.UntilEnded) => new()
    {
        Show = unit => unit.ShowEffect(effect, seconds),
        Hide = Ending(effect),
    };

    public static Action<LivingEntity> Ending(string effect) => unit => unit.netController?.RpcDestroyVfx(effect);

    internal void Begin(BaseBuff buff)
    {
        if (!buff.owner.IsDead) Show?.Invoke(buff.owner);
        ShowPortrait(buff);
    }

    internal void End(BaseBuff buff)
    {
        foreach (var other in buff.owner.appliedBuff)
            if (other.IsHeld && ReferenceEquals(BuffLooks.Of(other.buffID), this)) return;
        Hide?.Invoke(buff.owner);
        if (Portrait != BuffPortrait.None) buff.owner.Player?.TargetSendRemoveBuffMiniportrait(null, PortraitId ?? buff.buffID);
    }

    void ShowPortrait(BaseBuff buff)
    {
        if (Portrait == BuffPortrait.None || buff is not DurationBuff { durationTick: var ticks } || buff.owner.Player is not { } player) return;
        var id = PortraitId ?? buff.buffID;
        // A shared portrait counts down the newest buff.
        if (PortraitId != null) player.TargetSendRemoveBuffMiniportrait(null, id);
        if (Portrait == BuffPortrait.Countdown)
        {
            player.TargetSendAddBuffCountdownToRemoveMiniportrait(null, id, ticks);
            return;
        }
        player.TargetSendAddBuffMiniportrait(null, id, isStackBuff: false, isCountdownBuff: false, isActiveAfterCooldown: false, isActive: false);
        player.TargetSendBuffMiniportraitIsActive(null, id, isActive: true, Portrait == BuffPortrait.Lit ? -1 : ticks);
    }
}
