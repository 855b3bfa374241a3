using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The player as a customer: what his hero holds and can pay, and the orders on their way to the server.</summary>
public sealed class Shopper(HeroBase hero)
{
    /// <summary>
    /// After this long an order that got no answer no longer blocks the next one. The line loses nothing while it holds, and a
    /// silent one is given up sooner.
    /// </summary>
    const double AnswerTimeout = 10;

    /// <summary>Purchases and sales, the oldest first.</summary>
    readonly List<Order> unanswered = [];
    bool hasChanged = true;

    public HeroBase Hero => hero;

    public int Gold { get; private set; }

    /// <summary>The steps towards the pre-order or the build that can be bought now.</summary>
    public List<Item> Suggested => hero.NextWish is not { } wish ? [] : Suggestions.Of(hero.items, Gold, wish,
        hero is { preOrderItem: null, currentSelectedBuild: [_, var second, ..] } ? ItemCatalogue.instance.Find(second) : null);

    /// <summary>Takes the gold as it is now. True when the screens must be repainted.</summary>
    public bool Refresh(int gold)
    {
        var isStale = hasChanged || gold != Gold;
        (Gold, hasChanged) = (gold, false);
        return isStale;
    }

    /// <summary>The server told the hero's items, build or pre-order.</summary>
    public void OnChange() => hasChanged = true;

    /// <summary>The server told the items. It does so after each order, in their order, whatever came of it, and seldom otherwise.</summary>
    public void OnAnswer()
    {
        if (unanswered.Count > 0) unanswered.RemoveAt(0);
    }

    public Purchase Try(Item item) => Purchase.Of(hero.items, Gold, item);

    public int PriceOf(Item item) => Purchase.Price(hero.items, item);

    /// <summary>Orders an item. False while the last order for it is unanswered, or the screens don't show that answer yet.</summary>
    public bool Buy(Item item)
    {
        var now = hero.Peer.Clock.Now;
        unanswered.RemoveAll(order => now - order.SentAt >= AnswerTimeout);
        if (hasChanged || unanswered.Exists(order => order.Bought == item)) return false;
        unanswered.Add(new Order(item, now));
        BtnControllerInGame.purchaseItemBtnAction.Invoke(item.itemName);
        UiSound.Play(SFX_Buy_Shop);
        return true;
    }

    public void Sell(Item item)
    {
        unanswered.Add(new Order(Bought: null, hero.Peer.Clock.Now));
        BtnControllerInGame.sellItemBtnAction.Invoke((item.itemName, item.sellPrice));
        UiSound.Play(SFX_Sell_Shop);
    }

    /// <summary>Saves up for an item, or stops doing so.</summary>
    public void TogglePreOrder(Item item)
    {
        BtnControllerInGame.preorderItemBtnAction.Invoke(item == hero.preOrderItem ? "" : item.itemName);
        UiSound.Play(SFX_Shop_PreOrder_Item);
    }

    readonly record struct Order(Item? Bought, double SentAt);
}
