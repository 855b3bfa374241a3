using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The player as a customer: what his hero holds and can pay, and the orders on their way to the server.</summary>
public sealed class Shopper(HeroBase hero)
{
    /// <summary>After this long an order that got no answer no longer blocks the next one.</summary>
    const double AnswerTimeout = 2;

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
        if (hasChanged) SettleOrders();
        (Gold, hasChanged) = (gold, false);
        return isStale;
    }

    /// <summary>The server told the hero's items, build or pre-order.</summary>
    public void OnAnswer() => hasChanged = true;

    public Purchase Try(Item item) => Purchase.Of(hero.items, Gold, item);

    public int PriceOf(Item item) => Purchase.Price(hero.items, item);

    /// <summary>Orders an item. False while the last order for it is unanswered, or the screens don't show that answer yet.</summary>
    public bool Buy(Item item)
    {
        var now = hero.Peer.Clock.Now;
        unanswered.RemoveAll(order => now - order.SentAt >= AnswerTimeout);
        if (hasChanged || unanswered.Exists(order => order.Item == item)) return false;
        unanswered.Add(new Order(item, CopiesOf(item), now));
        BtnControllerInGame.purchaseItemBtnAction.Invoke(item.itemName);
        UiSound.Play(SFX_Buy_Shop);
        return true;
    }

    public static void Sell(Item item)
    {
        BtnControllerInGame.sellItemBtnAction.Invoke((item.itemName, item.sellPrice));
        UiSound.Play(SFX_Sell_Shop);
    }

    /// <summary>Saves up for an item, or stops doing so.</summary>
    public void TogglePreOrder(Item item)
    {
        BtnControllerInGame.preorderItemBtnAction.Invoke(item == hero.preOrderItem ? "" : item.itemName);
        UiSound.Play(SFX_Shop_PreOrder_Item);
    }

    /// <summary>The server answers in order. An answer settles the oldest order, and any later one whose item has arrived too.</summary>
    void SettleOrders()
    {
        if (unanswered.Count > 0) unanswered.RemoveAt(0);
        unanswered.RemoveAll(order => CopiesOf(order.Item) > order.CopiesBefore);
    }

    int CopiesOf(Item item) => hero.items.Count(held => held == item);

    readonly record struct Order(Item Item, int CopiesBefore, double SentAt);
}
