/*
 * Edits the current build of the shared HeroBuilds in place. The mode, the shown item and the
 * selected slot form the state; Select sets all three together and redraws an open page through
 * Refresh. Clicks on the pool and on slots arrive in SelectItemUI and SelectBuildItemUI, where the
 * mode decides whether they select or exchange. UpdateBuild is called on request, before a change
 * of hero and when the page is hidden.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;
using Tidehold.Game.Ui.Match.Shop;

namespace Tidehold.Game.Ui.Front;

/// <summary>The editor of a hero's builds: a pool of all items, six slots, and the details of one item. Leaving it stores the builds.</summary>
public sealed class BtnItemBuildEditManager(HeroBuilds builds) : MenuPage("front/build-editor")
{
    /// <summary>
    /// Matches no slot, so no cell is drawn as chosen; it must not be used as an index.
    /// </summary>
    const int NoSlot = -1;

    /// <summary>The pool's tabs after "All".</summary>
    static readonly ItemType[] Categories = [ItemType.Physical, ItemType.Magical, ItemType.Defense, ItemType.Movement, ItemType.Jungle];

    readonly ChoiceGroup allItemTabs = null!, buildSlotTabs = null!;
    readonly Rows<ItemCell, ShopCell> pool = null!, itemSlotUI = null!;
    readonly ScrollView poolList = null!;
    readonly ItemDescriptionUIManger itemDescManager = null!;
    readonly Widget itemBuildOption = null!, itemPoolOption = null!;
    readonly Image profilePic = null!;
    readonly Text heroNameText = null!, buildName = null!, hint = null!;
    readonly BuildCover cover = null!;
    SelectionMode selectionMode;
    int selectedItemSlot = NoSlot;

    /// <summary>The item whose details are shown.</summary>
    Item? targetItem;

    /// <summary>
    /// Build covers a selected slot or no selection, Pool an item looked at outside the build, and
    /// Swap a selected slot that waits for its replacement.
    /// </summary>
    enum SelectionMode { Build, Pool, Swap }

    public override bool HasMenuBar => true;

    ItemUI?[] Slots => builds.Current.items;

    public void SelectItemUI(Item item)
    {
        // Recipe parts chosen in the details arrive here too, so during a swap a part goes
        // straight into the selected slot. The slot's former item is overwritten, and the slot
        // stays selected.
        if (selectionMode == SelectionMode.Swap)
        {
            Slots[selectedItemSlot] = Backend.GetItem(item.itemName);
            Select(SelectionMode.Build, item, selectedItemSlot);
        }
        else Select(SelectionMode.Pool, item);
    }

    public void SelectBuildItemUI(int index)
    {
        // With an item in slot 1 and slot 4 empty, swapping from 1 and pressing 4 moves the item
        // to 4 and leaves 1 empty. The selection follows to 4. Pressing the same slot again
        // changes nothing and only ends the swap.
        if (selectionMode == SelectionMode.Swap) (Slots[index], Slots[selectedItemSlot]) = (Slots[selectedItemSlot], Slots[index]);
        Select(SelectionMode.Build, ItemOf(Slots[index]), index);
    }

    /// <summary>
    /// A second call cancels the swap. Item and slot are passed on, since the exchange needs to
    /// know where it began.
    /// </summary>
    public void SetSwapMode() => Select(selectionMode == SelectionMode.Swap ? SelectionMode.Build : SelectionMode.Swap, targetItem, selectedItemSlot);

    public void Unequip()
    {
        builds.Current.RemoveAt(selectedItemSlot);
        Deselect();
    }

    public void AddItemUIToBuild()
    {
        // A full build is refused before the item is looked up; an item that Backend.GetItem
        // doesn't find leaves build and selection as they are.
        if (builds.Current.Count == Slots.Length) FloatingNotice.Show("Item Index exceeds 6 slots!");
        else if (targetItem != null && Backend.GetItem(targetItem.itemName) is { } item)
        {
            builds.Current.AddItem(item);
            Deselect();
        }
    }

    public void ClearSelectedBuild()
    {
        builds.Current.Clear();
        Deselect();
    }

    public void UpdateBuild() => builds.UpdateBuild(static () => FloatingNotice.Show("Builds saved"));

    public void ChangeHero(AllTargetUI hero)
    {
        // Comes before the fetch, so that the edits are handed over while the old hero is still
        // the current one.
        builds.UpdateBuild();
        builds.Fetch(hero);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // A changed build may hold something else in the selected slot, so the selection is
        // dropped rather than carried over.
        Listen(builds.Changed, Deselect);
        buildSlotTabs.Chosen.Add(builds.Select);
        itemDescManager.PartChosen.Add(SelectItemUI);
        allItemTabs.Chosen.Add(_ =>
        {
            Refresh();
            poolList.ScrollToTop();
        });
    }

    protected override void OnOpened()
    {
        // Goes back to the tab of all items; raising Chosen also scrolls the pool to its top.
        // Deselect then clears what an earlier visit left selected.
        allItemTabs.Select(0);
        Deselect();
    }

    protected override void OnHidden() => builds.UpdateBuild();

    static Item? ItemOf(ItemUI? item) => ItemCatalogue.instance.Find(item?.itemName);

    void OnClickHeroList() => Scene.Find<BuildHeroList>()!.Choose(builds.Hero!, ChangeHero);

    void GetBuild() => builds.Fetch(builds.Hero!);

    void OnClickPoolItem(ShopCell cell)
    {
        // A locked item can't be selected from the pool, which keeps it out of both the add option
        // and a swap.
        if (!cell.IsLocked) SelectItemUI(cell.Item!);
        else FloatingNotice.Show($"{cell.Item} doesn't go with this hero or build.");
    }

    void OnClickSlot(ShopCell cell) => SelectBuildItemUI(cell.Slot);

    void Deselect() => Select(SelectionMode.Build, item: null);

    void Select(SelectionMode mode, Item? item, int slot = NoSlot)
    {
        (selectionMode, targetItem, selectedItemSlot) = (mode, item, slot);
        // Changed can arrive while the page is closed. The state is still reset then, and OnOpened
        // draws it later.
        if (IsOpen) Refresh();
    }

    void Refresh()
    {
        var (hero, held) = (builds.Hero!, ItemCatalogue.instance.Named(Slots.Select(static item => item?.itemName)));
        (profilePic.Picture, heroNameText.Value, buildName.Value) = (hero.targetPlayerProfile, hero.targetName, Text.Plain(builds.Current.buildName));
        // Only shows the choice; Select would raise Chosen and call builds.Select from within the
        // redraw.
        buildSlotTabs.Highlight(builds.currentBuildIndex);
        pool.Show(PoolItems().Select(item => new ShopCell(item)
        {
            IsChosen = selectionMode == SelectionMode.Pool && item == targetItem,
            IsLocked = BuildLocks.IsLocked(item, held, hero.attackType),
            IsHeld = held.Contains(item),
        }));
        itemSlotUI.Show(Slots.Select((item, slot) => new ShopCell(ItemOf(item)) { Slot = slot, IsChosen = slot == selectedItemSlot }));
        itemDescManager.SetTargetItem(targetItem);
        itemPoolOption.IsShown = targetItem != null && selectionMode == SelectionMode.Pool;
        // Swap counts as working on the build, so these options stay visible and the swap can be
        // called off. An empty slot has no item and shows neither group.
        itemBuildOption.IsShown = targetItem != null && selectionMode != SelectionMode.Pool;
        hint.Value = selectionMode == SelectionMode.Swap ? "Now press another place, or an item to put here." : "Press a filled place to remove or swap its item.";
        cover.Show(builds);
    }

    /// <summary>The items of the chosen tab, the dearest of each kind first.</summary>
    IEnumerable<Item> PoolItems() => ItemCatalogue.instance
        .Where(item => allItemTabs.Selected == 0 || item.Entry.ItemType == Categories[allItemTabs.Selected - 1])
        .OrderBy(static item => Array.IndexOf(Categories, item.Entry.ItemType))
        .ThenByDescending(static item => item.cumulativeCost);
}
