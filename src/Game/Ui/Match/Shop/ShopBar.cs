using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match.Shop;

/// <summary>The gold under the map, the way into the shop, and the suggestions that keys 1 and 2 buy.</summary>
public sealed class ShopBar : View
{
    static readonly Vector2 UnderMap = new(16, -224), OnRight = new(-16, -84);

    readonly Text playerMoney = null!;
    readonly SuggestionRow itemSuggest_1 = null!, itemSuggest_2 = null!;
    Shopper? shopper;

    public void Show(Shopper shown)
    {
        shopper = shown;
        playerMoney.Value = ShopTexts.Gold(shown.Gold);
        var suggested = shown.Suggested;
        itemSuggest_1.Fill(suggested.ElementAtOrDefault(0));
        itemSuggest_2.Fill(suggested.ElementAtOrDefault(1));
    }

    /// <summary>Under the map or under the team's faces, with or without the items' names.</summary>
    public void Arrange(bool isOnRight, bool showsNames)
    {
        Root.AnchorMin = Root.AnchorMax = Root.Pivot = new Vector2(isOnRight ? 1 : 0, 1);
        Root.AnchoredPosition = isOnRight ? OnRight : UnderMap;
        itemSuggest_1.ShowsName = itemSuggest_2.ShowsName = showsNames;
    }

    void OnPreOrderPurchaseButton_1Click() => Buy(itemSuggest_1);

    void OnPreOrderPurchaseButton_2Click() => Buy(itemSuggest_2);

    void Buy(SuggestionRow row)
    {
        if (row.Value is { } item && shopper!.Buy(item)) BtnControllerInGame.onPreOrderPurchased.Invoke(row.Root.ScreenPosition);
    }
}

/// <summary>One suggested purchase; hidden without one.</summary>
public sealed class SuggestionRow : Row<Item?>
{
    /// <summary>By tier, from Starter to Legendary.</summary>
    static readonly Color[] HaloColors = [new(0.75f, 0.83f, 0.9f), new(0.45f, 0.75f, 1), new(0.8f, 0.6f, 1), new(1, 0.8f, 0.4f)];

    readonly Image itemSuggestPic = null!, itemSuggestHalo = null!;
    readonly Text itemSuggestName = null!, itemSuggestStat = null!;

    public bool ShowsName { set => itemSuggestName.IsShown = itemSuggestStat.IsShown = value; }

    protected override void Show(Item? item)
    {
        IsShown = item != null;
        if (item == null) return;
        var (amount, meaning) = ShopTexts.Stats(item).First();
        itemSuggestPic.Picture = item.Entry.Picture();
        itemSuggestHalo.Color = HaloColors[(int)item.Entry.ItemClass];
        itemSuggestName.Value = item.itemName;
        itemSuggestStat.Value = $"{amount} {meaning}";
    }
}
