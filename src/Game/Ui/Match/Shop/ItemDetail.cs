using Tidehold.Engine.Widgets;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The shop's right side: one item, what it does or what it is made of, and the buttons to buy or sell it.</summary>
public sealed class ItemDetail : View
{
    readonly Image itemDetailPic = null!, itemCombinationPic = null!, previousItemPic = null!;
    readonly Text itemDetailName = null!, itemDetailClass = null!, itemDetailCost = null!, itemDetailDes = null!;
    readonly Text buyText = null!, preOrderText = null!, lockText = null!, sellItemCost = null!;
    readonly Widget ItemDetailWindow = null!, ItemCombinationWindow = null!, PreOrderAndBuyWindow = null!, SellWindow = null!, LockWindow = null!;
    readonly Widget previousItemParent = null!, noRecipe = null!;
    readonly Button buyButton = null!, preOrderButton = null!;
    readonly ChoiceGroup detailTabs = null!;
    readonly Rows<StatRow, (string Amount, string Meaning)> itemDetailStat = null!;
    readonly Rows<ItemCell, ShopCell> allItemUIRecipe = null!;

    /// <summary>The connectors for one, two and three distinct parts.</summary>
    readonly List<Widget> allDidoveVud = null!;

    /// <summary>The items that the player came from by clicking parts.</summary>
    readonly List<Item> previousItem = [];

    Shopper shopper = null!;

    /// <summary>Another item is shown, or none.</summary>
    public Callbacks onChoiceChanged { get; } = new();

    public Item? Current { get; private set; }

    /// <summary>The slot of the held item that is offered for sale; null while the item is offered to buy.</summary>
    public int? SellSlot { get; private set; }

    public void Choose(Item? item, int? sellSlot = null)
    {
        (Current, SellSlot) = (item, sellSlot);
        if (item != null) UiSound.Play(SFX_Shop_Select_Item);
        onChoiceChanged.Invoke();
    }

    public void Show(Shopper shown)
    {
        shopper = shown;
        var held = shown.Hero.items;
        if (SellSlot is { } slot && held.ElementAtOrDefault(slot) != Current) (Current, SellSlot) = (null, null);
        IsShown = Current != null;
        if (Current is not { } item) return;
        itemDetailPic.Picture = itemCombinationPic.Picture = item.Entry.Picture();
        itemDetailName.Value = item.itemName;
        itemDetailClass.Value = item.Entry.ItemClass.ToString();
        itemDetailCost.Value = ShopTexts.Gold(SellSlot == null ? shown.PriceOf(item) : item.cumulativeCost);
        itemDetailDes.Value = item.Entry.ItemDes;
        itemDetailStat.Show(ShopTexts.Stats(item));
        previousItemParent.IsShown = previousItem.Count > 0;
        previousItemPic.Picture = previousItem.LastOrDefault()?.Entry.Picture();
        ShowRecipe(item, held);
        ShowOffer(item);
    }

    protected override void OnBound()
    {
        detailTabs.Switch(ItemDetailWindow, ItemCombinationWindow);
        detailTabs.Select(0);
        detailTabs.Chosen.Add(static _ => UiSound.Play(SFX_Shop_Select));
    }

    void ShowRecipe(Item item, List<Item> held)
    {
        // Of two equal parts of which one is held, the other is left to buy.
        allItemUIRecipe.Show(Purchase.PartPrices(held, item).GroupBy(static part => part.Part, static part => part.Price, (part, prices) =>
        {
            var open = prices.Where(static price => price != null).ToList();
            return new ShopCell(part) { Copies = open.Count, IsHeld = open.Count == 0, Price = open.FirstOrDefault(), IsTooDear = shopper.Gold < open.FirstOrDefault() };
        }));
        for (var i = 0; i < allDidoveVud.Count; i++) allDidoveVud[i].IsShown = i + 1 == allItemUIRecipe.Count;
        noRecipe.IsShown = allItemUIRecipe.Count == 0;
    }

    void ShowOffer(Item item)
    {
        var hero = shopper.Hero;
        var reason = hero.LockOf(item);
        SellWindow.IsShown = SellSlot != null;
        LockWindow.IsShown = SellSlot == null && reason != null;
        PreOrderAndBuyWindow.IsShown = SellSlot == null && reason == null;
        sellItemCost.Value = ShopTexts.Gold(item.sellPrice);
        if (reason is { } locked) lockText.Value = ShopTexts.Why(locked, item);

        var (purchase, price) = (shopper.Try(item), shopper.PriceOf(item));
        buyButton.IsInteractable = purchase.Bought.Count > 0;
        buyButton.Find("key")!.IsShown = buyButton.IsInteractable;
        buyText.Value = purchase switch
        {
            { IsComplete: true } => "Buy",
            { Bought.Count: > 0 } => $"Buy parts for {ShopTexts.Gold(shopper.Gold - (int)purchase.Gold)}",
            _ when Purchase.Of(hero.items, price, item).IsComplete => $"{ShopTexts.Gold(price - shopper.Gold)} gold to go",
            _ => "No free slot",
        };
        // The build's next item is saved for by itself, so there is nothing to start or stop.
        preOrderButton.IsInteractable = item != hero.NextWish || item == hero.preOrderItem;
        preOrderText.Value = item == hero.preOrderItem ? "Stop saving" : item == hero.NextWish ? "Next in your build" : "Save up for this";
    }

    void OnPartClick(ShopCell part)
    {
        AddPreviousItem(Current!);
        Choose(part.Item);
    }

    /// <summary>An item of the first one's tier or a higher one begins a new trail.</summary>
    void AddPreviousItem(Item item)
    {
        if (previousItem is [var first, ..] && item.Entry.ItemClass >= first.Entry.ItemClass) previousItem.Clear();
        previousItem.Add(item);
    }

    void OnPreviousItemParentClick()
    {
        if (previousItem is not [.., var last]) return;
        previousItem.RemoveAt(previousItem.Count - 1);
        Choose(last);
    }

    void OnPurchaseButtonClick()
    {
        if (Current is { } item && shopper.Buy(item) && shopper.Try(item).IsComplete) Choose(null);
    }

    void OnPreOrderButtonClick() => shopper.TogglePreOrder(Current!);

    void OnSellButtonClick()
    {
        shopper.Sell(Current!);
        Choose(null);
    }

    sealed class StatRow : Row<(string Amount, string Meaning)>
    {
        readonly Text amount = null!, meaning = null!;

        protected override void Show((string Amount, string Meaning) stat) => (amount.Value, meaning.Value) = stat;
    }
}
