using Tidehold.Game.Ui.Match.Shop;

namespace Tidehold.Game.Ui.Match;

/// <summary>The player's gold, and what his items change in the fight's interface.</summary>
public sealed partial class BtnControllerInGame
{
    readonly ShopBar itemSuggestion = null!;

    /// <summary>The player's gold in whole pieces: what the server last told, and what came since.</summary>
    public int gold;

    /// <summary>What the shop's screens show; null until there is a hero.</summary>
    public Shopper? shopper { get; private set; }

    /// <summary>One of the hero's items has a use.</summary>
    public bool haveUseItem { get; private set; }

    void TickItems()
    {
        if (hero is not { } unit) return;
        if (shopper?.Hero != unit)
        {
            shopper = new Shopper(unit);
            Listen(unit.onShopChangeCallback, shopper.OnChange);
        }
        if (!shopper.Refresh(gold)) return;
        item.IsShown = haveUseItem = unit.items.Exists(static held => held.IsUsable);
        itemSuggestion.Show(shopper);
        ShopOverlay.instance?.Show(shopper);
    }

    void OnClickShopOverlay() => ShopOverlay.instance?.OnClickToggle();
}
