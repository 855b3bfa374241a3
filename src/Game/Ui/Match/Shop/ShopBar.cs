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
