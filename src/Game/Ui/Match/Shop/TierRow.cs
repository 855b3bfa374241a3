using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The cells of one tier: a row in the catalogue's tabs, a column in the build's.</summary>
public sealed class TierRow : Row<(ItemClass Tier, IEnumerable<ShopCell> Cells)>
{
    readonly Text tierName = null!;
    readonly Rows<ItemCell, ShopCell> cells = null!;

    protected override void Show((ItemClass Tier, IEnumerable<ShopCell> Cells) value)
    {
        tierName.Value = value.Tier.ToString();
        cells.Show(value.Cells);
    }
}
