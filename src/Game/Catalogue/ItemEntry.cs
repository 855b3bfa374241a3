namespace Tidehold.Game.Catalogue;

/// <summary>One item of the shop. Its cost is paid on top of the parts that it is made from.</summary>
public sealed record ItemEntry(
    string ItemName,
    string ItemSku,
    string Class,
    string ItemType,
    string ItemClass,
    int ItemCost,
    string ItemStats,
    string ItemDes,
    string[]? ItemCombination = null,
    Dictionary<string, float>? Addition = null,
    Dictionary<string, float>? Multiplier = null,
    int[]? Buffs = null,
    string[]? Locks = null);

/// <summary>The items of one shop tab: one file in content/items.</summary>
public sealed record ItemFile(ItemEntry[] Items);
