using System.Globalization;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>The player's gold and items.</summary>
public sealed partial class BtnControllerInGame
{
    const string ActiveItem = "Heart of Undying";

    readonly Text playerMoney = null!;

    int shownGold = -1;

    /// <summary>The player's gold in whole pieces: what the server last told, and what came since.</summary>
    public int gold;

    public bool canLockJungle, noFuriosment;

    /// <summary>The items that the hero carries.</summary>
    public List<ItemUI> playerItemUI { get; } = [];

    /// <summary>One of them has a use.</summary>
    public bool haveUseItem { get; private set; }

    /// <summary>The hero carries these now.</summary>
    public void GetPlayerItem(List<string> items)
    {
        playerItemUI.Clear();
        foreach (var name in items)
            if (Item(name) is { } known) playerItemUI.Add(known);
        haveUseItem = playerItemUI.Any(static item => item.itemName == ActiveItem);
        item.IsShown = haveUseItem;
    }

    /// <summary>What an item costs with all its parts, down to the parts of parts.</summary>
    public int CalculateFullItemCost(string itemName) =>
        Item(itemName) is { } whole ? Cost(whole) + whole.itemCombination.Sum(static part => Cost(part) + part.itemCombination.Sum(Cost)) : 0;

    void StepItems()
    {
        if (gold == shownGold) return;
        shownGold = gold;
        playerMoney.Value = gold.ToString("N0", CultureInfo.InvariantCulture);
    }

    static ItemUI? Item(string name) => AssetManager.instance?.storedItemUI.Values.FirstOrDefault(item => item.itemName == name);

    static int Cost(ItemUI item) => int.Parse(item.itemCost ?? "0", CultureInfo.InvariantCulture);
}
