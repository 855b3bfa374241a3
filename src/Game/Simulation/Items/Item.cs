using Tidehold.Game.Catalogue;
using Tidehold.Game.Simulation.Passives;

namespace Tidehold.Game.Simulation;

/// <summary>An item of the shop. There is one immutable instance for each; whoever holds two copies lists it twice.</summary>
public sealed class Item
{
    const int SalePercent = 60;

    internal Item(ItemEntry entry, Item[] parts)
    {
        Entry = entry;
        combination = parts;
        Passives = PassiveTable.Of(entry.Class);
        cumulativeCost = buyCost + parts.Sum(static part => part.cumulativeCost);
        additionStats = new BasicStats(entry.Addition ?? []);
        multiplierStats = new BasicStats(entry.Multiplier ?? []);
        itemCombination = [.. parts.SelectMany(static part => part.itemCombination), this];
    }

    /// <summary>The key of its picture.</summary>
    public string Picture => field ??= Entry.Picture();

    public ItemEntry Entry { get; }

    public string itemName => Entry.ItemName;

    /// <summary>The price of a basic item; for a composite one the fee on top of its parts.</summary>
    public int buyCost => Entry.ItemCost;

    /// <summary>The price with all parts.</summary>
    public int cumulativeCost { get; }

    /// <summary>What a sale pays.</summary>
    public int sellPrice => cumulativeCost * SalePercent / 100;

    public BasicStats additionStats { get; }

    public BasicStats multiplierStats { get; }

    /// <summary>The recipe: one entry for each copy of a part.</summary>
    public IReadOnlyList<Item> combination { get; }

    /// <summary>The whole recipe tree in the order of buying: parts before what they make, the item itself last.</summary>
    public IReadOnlyList<Item> itemCombination { get; }

    /// <summary>Its passive is triggered by the item button.</summary>
    public bool IsUsable => Passives is [{ BuffID: ConstantParameter.BuffID_HeartofUndying_MainPassive }];

    internal PassiveRow[] Passives { get; }

    public bool IsIn(LockGroup group) => Entry.Locks is { } groups && Array.IndexOf(groups, group) >= 0;

    public override string ToString() => itemName;
}
