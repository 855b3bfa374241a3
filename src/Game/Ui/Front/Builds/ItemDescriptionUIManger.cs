using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>One item in the build editor: what it gives on one tab, its recipe on the other.</summary>
sealed class ItemDescriptionUIManger : View
{
    readonly ChoiceGroup detailTabs = null!;
    readonly Widget details = null!, nothingChosen = null!, statsTab = null!;
    readonly DidoveVudUIManager componentsTab = null!;
    readonly Image itemImg = null!;
    readonly Text itemNameText = null!, itemStatText = null!, itemDescription = null!;
    readonly ScrollView texts = null!;

    /// <summary>The player has pressed a part of the recipe.</summary>
    public Callbacks<Item> PartChosen => componentsTab.PartChosen;

    /// <summary>The tab stays from one item to the next; after none it is the first again.</summary>
    public void SetTargetItem(Item? item)
    {
        (details.IsShown, nothingChosen.IsShown) = (item != null, item == null);
        if (item == null)
        {
            detailTabs.Select(0);
            return;
        }
        (itemImg.Picture, itemNameText.Value) = (item.Entry.Picture(), item.itemName);
        (itemStatText.Value, itemDescription.Value) = (item.Entry.StatText(), item.Entry.ItemDes);
        texts.ScrollToTop();
        componentsTab.ShowCombination(item);
    }

    protected override void OnBound() => detailTabs.Switch(statsTab, componentsTab.Root);
}
