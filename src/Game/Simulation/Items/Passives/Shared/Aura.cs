namespace Tidehold.Game.Simulation.Passives;

/// <summary>A lasting effect of a passive. It shows while it is on and the hero lives, and again after a respawn.</summary>
sealed class Aura
{
    readonly ItemPassive passive;
    readonly Action<PlayerControllerTidehold> show, hide;
    bool isShown;

    public Aura(ItemPassive passive, Action<PlayerControllerTidehold> show, Action<PlayerControllerTidehold> hide)
    {
        (this.passive, this.show, this.hide) = (passive, show, hide);
        passive.Listen(passive.Hero.onEntityDeadCallback, Refresh);
        passive.Listen(passive.Hero.onRespawnCallback, Refresh);
        passive.onIsExpireCallback.Add(Refresh);
    }

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>An effect that turns with the hero.</summary>
    public static Aura OnBody(ItemPassive passive, string path) => Of(passive, path, _ => passive.Hero.ShowEffect(path));

    /// <summary>An effect that follows the hero without turning.</summary>
    public static Aura Around(ItemPassive passive, string path) => Of(passive, path, player =>
        player.RpcHeroSpawnVfx(path, player.Object, LivingEntity.UntilEnded, hasToSetNullParent: true, isTrackingVfx: true));

    public static Aura OnChest(ItemPassive passive, string path) => Of(passive, path, player =>
        player.RpcHeroSpawnVfxOnHitPos(path, player.Object, LivingEntity.UntilEnded, hasToSetNullParent: false, isTrackingVfx: false));

    public static Aura OnHands(ItemPassive passive, string path) => Of(passive, path, player => player.RpcHeroSpawnVfxOnHand(path));

    /// <summary>An effect with a call of its own.</summary>
    public static Aura Of(ItemPassive passive, string path, Action<PlayerControllerTidehold> show) =>
        new(passive, show, player => player.RpcDestroyVfx(path));

    /// <summary>Keeps the aura on for as long as the hero holds a buff.</summary>
    public void ShowDuring(BaseBuff buff)
    {
        IsOn = buff.IsHeld;
        buff.onIsExpireCallback.Add(() => IsOn = false);
    }

    void Refresh()
    {
        var isVisible = IsOn && passive.IsHeld && !passive.Hero.IsDead;
        if (isVisible == isShown || passive.Player is not { } player) return;
        isShown = isVisible;
        (isVisible ? show : hide)(player);
    }
}
