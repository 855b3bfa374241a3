using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>A slot with its marks and, where the layout has one, the price below it.</summary>
public sealed class ItemCell : Row<ShopCell>
{
    static readonly Color Dimmed = new(0.62f, 0.62f, 0.62f);

    readonly Image item = null!;
    readonly Widget locked = null!, chosen = null!, saving = null!, have = null!, count = null!;
    readonly Widget? price = null;
    readonly Image? coin = null;
    readonly Text? amount = null;

    protected override void Show(ShopCell cell)
    {
        // What the hero holds stays easy to find; its price is as grey as any other that he can't pay.
        var isGrey = cell.IsLocked || cell.IsTooDear && !cell.IsHeld;
        var isPriceGrey = cell.IsLocked || cell.IsTooDear;
        item.IsShown = cell.Item != null;
        item.Picture = cell.Item?.Entry.Picture();
        (item.Saturation, item.Color) = isGrey ? (0.35f, Dimmed) : (1, Color.White);
        (locked.IsShown, chosen.IsShown, saving.IsShown, have.IsShown) = (cell.IsLocked, cell.IsChosen, cell.IsSavedFor, cell.IsHeld);
        count.IsShown = cell.Copies > 1;
        if (count.IsShown) ((Text)count.Children[0]).Value = $"x{cell.Copies}";
        price?.Opacity = isPriceGrey ? 0.6f : 1;
        coin?.IsShown = !cell.IsLocked && cell.Price != null;
        coin?.Saturation = isPriceGrey ? 0.2f : 1;
        amount?.Value = cell.IsLocked ? "Locked" : cell.Price is { } gold ? ShopTexts.Gold(gold) : "Yours";
        amount?.Color = isPriceGrey ? Color.White : null;
    }
}
