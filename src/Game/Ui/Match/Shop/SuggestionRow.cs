/*
 * Fills the row from one item, or hides it when there is none. The picture, name and halo colour
 * come from the item itself, the stat line from the first entry of ShopTexts.Stats.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>One suggested purchase; hidden without one.</summary>
public sealed class SuggestionRow : Row<Item?>
{
    /// <summary>By tier, from Starter to Legendary.</summary>
    static readonly Color[] HaloColors = [new(0.75f, 0.83f, 0.9f), new(0.45f, 0.75f, 1), new(0.8f, 0.6f, 1), new(1, 0.8f, 0.4f)];

    readonly Image itemSuggestPic = null!, itemSuggestHalo = null!;
    readonly Text itemSuggestName = null!, itemSuggestStat = null!;

    /// <summary>
    /// Touches only the two texts; picture and halo stay as they are.
    /// </summary>
    public bool ShowsName { set => itemSuggestName.IsShown = itemSuggestStat.IsShown = value; }

    protected override void Show(Item? item)
    {
        IsShown = item != null;
        // Leaves the old contents in place, unseen while the row is hidden.
        if (item == null) return;
        // First throws on an empty sequence, so an item shown here needs at least one stat.
        var (amount, meaning) = ShopTexts.Stats(item).First();
        itemSuggestPic.Picture = item.Entry.Picture();
        // The class is the index: value 2 takes the third colour, and a fifth class would need a
        // fifth entry.
        itemSuggestHalo.Color = HaloColors[(int)item.Entry.ItemClass];
        itemSuggestName.Value = item.itemName;
        itemSuggestStat.Value = $"{amount} {meaning}";
    }
}
