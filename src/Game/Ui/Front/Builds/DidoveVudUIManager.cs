/*
 * Shows an item with the distinct parts of its recipe, the connecting lines that fit their number,
 * and reports a pressed part through PartChosen.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match.Shop;

namespace Tidehold.Game.Ui.Front;

/// <summary>An item above the parts that it is made from, each with its count and its whole price.</summary>
sealed class DidoveVudUIManager : View
{
    readonly Image targetItemImg = null!;
    readonly Text itemNameText = null!, targetCost = null!;
    readonly Rows<Part, KeyValuePair<Item, int>> parts = null!;
    readonly Widget noParts = null!;

    /// <summary>The connecting lines for one, two and three parts.</summary>
    readonly Widget[] didoveVudTipeGameObj = null!;

    public Callbacks<Item> PartChosen { get; } = new();

    public void ShowCombination(Item target)
    {
        (targetItemImg.Picture, itemNameText.Value, targetCost.Value) = (target.Entry.Picture(), target.itemName, ShopTexts.Gold(target.cumulativeCost));
        // Merges equal parts: a recipe of A, A, B gives two entries, A with 2 and B with 1.
        var counted = target.combination.CountBy(static part => part).ToList();
        // With more distinct parts than there are line drawings no row is shown, and below no
        // drawing matches the count either.
        parts.Show(counted.Count <= didoveVudTipeGameObj.Length ? counted : []);
        noParts.IsShown = counted.Count == 0;
        // Index 0 is the drawing for one part, so two distinct parts show index 1 alone.
        foreach (var (index, lines) in didoveVudTipeGameObj.Index()) lines.IsShown = index + 1 == counted.Count;
    }

    void SelectCombination(KeyValuePair<Item, int> part) => PartChosen.Invoke(part.Key);

    sealed class Part : Row<KeyValuePair<Item, int>>
    {
        readonly Image childItemImg = null!;
        readonly Text childCountTxt = null!, costText = null!;

        /// <summary>
        /// The price is that of a single copy; the count does not multiply it.
        /// </summary>
        protected override void Show(KeyValuePair<Item, int> part) =>
            (childItemImg.Picture, childCountTxt.Value, costText.Value) = (part.Key.Entry.Picture(), $"x{part.Value}", ShopTexts.Gold(part.Key.cumulativeCost));
    }
}
