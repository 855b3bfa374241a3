/*
 * Runs the shop's window: tabs, item lists, the hero's slots and the detail pane. The first Show
 * hands over the Shopper, without which nothing is painted or opened by the toggle. Changes of
 * tab, choice or customer end in Paint, which returns at once while the window is closed, so Open
 * paints again. DetailWindow owns the chosen item and the slot for sale, and the cells read both
 * from it for their marks.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The shop's tabs, in their order.</summary>
public enum shopOverlayBtn
{
    /// <summary>
    /// The values double as the places of the tab buttons, cast in both directions, so a new order
    /// here needs the same order in the layout.
    /// </summary>
    SelectBuild,
    All,
    PhysicalAttack,
    MagicAttack,
    Health,
    Jungle,
    Movement,
}

/// <summary>The shop's window. The fight goes on behind it; it is repainted only while open, on a change.</summary>
public sealed class ShopOverlay() : MatchPanel("match/shop"), IUpdated
{
    const float NameAboveCell = 14;

    readonly Widget tierList = null!, buildColumns = null!, noBuild = null!, hoverName = null!;
    readonly Text playerMoneyInShop = null!, playerItemCount = null!, hoverText = null!;
    readonly ScrollView contentFrame = null!;
    readonly ChoiceGroup allShopOverlayBtn = null!;
    readonly Rows<TierRow, (ItemClass, IEnumerable<ShopCell>)> tiers = null!;
    readonly List<TierRow> buildTier = null!;
    readonly Rows<ItemCell, ShopCell> playerItemPic = null!;
    readonly ItemDetail DetailWindow = null!;

    Shopper? shopper;
    shopOverlayBtn tab;

    public static ShopOverlay? instance => Peer.Current.Find<ShopOverlay>();

    public void Show(Shopper shown)
    {
        shopper = shown;
        Paint();
    }

    public override void Open()
    {
        base.Open();
        hoverName.IsShown = false;
        Paint();
    }

    /// <summary>There is no shop until there is a hero.</summary>
    public void OnClickToggle()
    {
        if (shopper == null) return;
        Toggle();
        // Comes after Toggle, so IsOpen already tells the new state.
        UiSound.Play(IsOpen ? SFX_Open_Shop : SFX_Close_Shop);
    }

    public void SelectTab(shopOverlayBtn selected)
    {
        // Choosing the current tab again keeps the scroll position.
        if (tab != selected) contentFrame.ScrollToTop();
        tab = selected;
        Paint();
    }

    public void OnItemClickShowDetail(Item item) => DetailWindow.Choose(item);

    public void Update()
    {
        // Places the name each frame, as the cell can move under it. The point is in the cell's
        // own coordinates: for a cell of 100 by 80 it is (50, 94), the middle and 14 beyond its
        // height, which ToScreen then converts.
        if (IsOpen && hoverName.IsShown && Input.Current.Mouse.HoveredButton is { } cell)
            hoverName.ScreenPosition = Vector2.Transform(new Vector2(cell.Size.X / 2, cell.Size.Y + NameAboveCell), cell.ToScreen);
    }

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        // DetailWindow.Show may drop the choice too, but without raising this event, so Paint
        // doesn't call itself.
        DetailWindow.onChoiceChanged.Add(Paint);
        allShopOverlayBtn.Chosen.Add(place =>
        {
            UiSound.Play(SFX_Shop_Select);
            SelectTab((shopOverlayBtn)place);
        });
    }

    void Paint()
    {
        if (!IsOpen || shopper is not { Hero: var hero }) return;
        playerMoneyInShop.Value = ShopTexts.Gold(shopper.Gold);
        allShopOverlayBtn.Highlight((int)tab);
        // Must precede the cells: it drops the choice when the slot for sale no longer holds that
        // item, and the cells below read Current and SellSlot.
        DetailWindow.Show(shopper);
        (buildColumns.IsShown, tierList.IsShown) = (tab == shopOverlayBtn.SelectBuild, tab != shopOverlayBtn.SelectBuild);
        noBuild.IsShown = buildColumns.IsShown && hero.fullSelectedBuild.Count == 0;
        if (buildColumns.IsShown) PaintBuild(hero);
        else PaintCatalogue();
        playerItemCount.Value = $"{hero.items.Count} of {Purchase.Slots}";
        // Paints every slot, those past the last item as empty. The mark goes by slot and not by
        // item, so of two equal items just the clicked one gets it.
        playerItemPic.Show(Enumerable.Range(0, Purchase.Slots).Select(slot =>
            new ShopCell(hero.items.ElementAtOrDefault(slot)) { Slot = slot, IsChosen = slot == DetailWindow.SellSlot }));
    }

    /// <summary>
    /// Grouping keeps the order of first appearance, so the sorting before it also puts the tiers
    /// in order.
    /// </summary>
    void PaintCatalogue() => tiers.Show(ItemCatalogue.instance
        .Where(item => tab == shopOverlayBtn.All || tab == TabOf(item))
        .OrderBy(static item => (item.Entry.ItemClass, item.Entry.ItemType, item.cumulativeCost))
        .GroupBy(static item => item.Entry.ItemClass, (tier, items) => (tier, items.Select(CellOf))));

    void PaintBuild(HeroBase hero)
    {
        // Takes each wished item with its parts at every depth, and each once: if A needs B and C,
        // and B needs C, then A, B, C, C becomes A, B, C.
        var items = ItemCatalogue.instance.Named(hero.fullSelectedBuild).SelectMany(WithParts).Distinct().ToLookup(static item => item.Entry.ItemClass);
        // A tier without items yields an empty sequence, which clears its row. buildTier needs a
        // row at each ItemClass value.
        foreach (var tier in Enum.GetValues<ItemClass>()) buildTier[(int)tier].Fill((tier, items[tier].Select(CellOf)));

        static IEnumerable<Item> WithParts(Item item) => item.combination.SelectMany(WithParts).Prepend(item);
    }

    /// <summary>
    /// Expects a shopper, which Paint has checked. A held item that can't be bought twice shows
    /// neither lock nor price and isn't too dear; a held one that can be bought again keeps its
    /// price.
    /// </summary>
    ShopCell CellOf(Item item)
    {
        var hero = shopper!.Hero;
        var (isHeld, isLocked, price) = (hero.items.Contains(item), hero.LockOf(item) != null, shopper.PriceOf(item));
        return new ShopCell(item)
        {
            IsChosen = item == DetailWindow.Current,
            IsHeld = isHeld,
            IsLocked = isLocked && !isHeld,
            // Of some items the hero can't have a second one.
            Price = isLocked && isHeld ? null : price,
            IsTooDear = !(isLocked && isHeld) && shopper.Gold < price,
            IsSavedFor = item == hero.NextWish,
        };
    }

    static shopOverlayBtn TabOf(Item item) => item.Entry.ItemType switch
    {
        ItemType.Physical => shopOverlayBtn.PhysicalAttack,
        ItemType.Magical => shopOverlayBtn.MagicAttack,
        ItemType.Defense => shopOverlayBtn.Health,
        ItemType.Jungle => shopOverlayBtn.Jungle,
        _ => shopOverlayBtn.Movement,
    };

    void OnCellClick(ShopCell cell) => OnItemClickShowDetail(cell.Item!);

    void OnPlayerItemClick(ShopCell cell)
    {
        if (cell.Item is not { } item) return;
        // Passing the slot offers the item for sale, where OnItemClickShowDetail offers it to buy.
        // The tab then changes to one that lists the item.
        DetailWindow.Choose(item, cell.Slot);
        SelectTab(TabOf(item));
    }

    void OnCellEnter(ShopCell cell)
    {
        hoverName.IsShown = cell.Item != null;
        hoverText.Value = cell.Item?.itemName ?? "";
    }

    void OnCellExit(ShopCell cell) => hoverName.IsShown = false;
}
