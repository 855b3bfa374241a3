using System.Globalization;

namespace Tidehold.Game.Catalogue;

/// <summary>How the shop shows an item. One without a name stands for an empty place in a recipe.</summary>
public sealed class ItemUI
{
    public string? itemSku;
    public string? itemPic;
    public string? itemName;
    public string? itemStats;
    public string? itemDes;
    public string? itemType;
    public string? itemClass;
    public string? itemCost;

    /// <summary>The parts, one entry for each copy needed.</summary>
    public List<ItemUI> itemCombination = [];

    public string? itemLockPic;

    /// <summary>The display records of all items, with their recipes joined up.</summary>
    public static IReadOnlyList<ItemUI> From(IReadOnlyCollection<ItemEntry> entries)
    {
        var byName = entries.ToDictionary(entry => entry.ItemName, entry => new ItemUI
        {
            itemSku = entry.ItemSku,
            itemPic = entry.Picture(),
            itemName = entry.ItemName,
            itemStats = entry.StatText(),
            itemDes = entry.ItemDes,
            itemType = entry.ItemType.ToString(),
            itemClass = entry.ItemClass.ToString(),
            itemCost = entry.ItemCost.ToString(CultureInfo.InvariantCulture),
            itemLockPic = entry.Picture(),
        });
        foreach (var entry in entries)
            byName[entry.ItemName].itemCombination.AddRange((entry.ItemCombination ?? []).Select(part => byName[part]));
        return [.. entries.Select(entry => byName[entry.ItemName])];
    }
}
