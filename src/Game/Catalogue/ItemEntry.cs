namespace Tidehold.Game.Catalogue;

/// <summary>One item of the shop. Its cost is paid on top of the parts that it is made from.</summary>
/// <param name="Class">Its key in the table of passives; null without a passive.</param>
/// <param name="PassiveStats">What its passive adds to the stats, in the words of <see cref="StatLines"/>.</param>
public sealed record ItemEntry(
    string ItemName,
    string ItemSku,
    ItemType ItemType,
    ItemClass ItemClass,
    int ItemCost,
    string ItemDes,
    string[]? ItemCombination = null,
    Dictionary<StatsType, float>? Addition = null,
    Dictionary<StatsType, float>? Multiplier = null,
    string? Class = null,
    string? PassiveStats = null,
    LockGroup[]? Locks = null)
{
    /// <summary>A line for each stat.</summary>
    public string StatText() => string.Join('\n', StatLines.Of(this));

    public string Picture() => ItemSku.Replace('.', '-');
}

/// <summary>The shop tab of an item.</summary>
public enum ItemType
{
    Physical,
    Magical,
    Defense,
    Jungle,
    Movement,
}

/// <summary>The tier of an item, cheapest first.</summary>
public enum ItemClass
{
    Starter,
    Epic,
    Mystic,
    Legendary,
}

/// <summary>Items that exclude each other, or that not every hero may buy. <see cref="ItemLocks"/> has the rules.</summary>
public enum LockGroup
{
    RangedOnly,
    Jungle,
    Boots,
    Legendary,

    /// <summary>The items that pierce a fraction of armour.</summary>
    SP,

    /// <summary>The items that empower the attack after a skill.</summary>
    PAE,

    /// <summary>The items that shield at low health.</summary>
    HV,
}

/// <summary>The items of one shop tab: one file in content/items.</summary>
public sealed record ItemFile(ItemEntry[] Items);
