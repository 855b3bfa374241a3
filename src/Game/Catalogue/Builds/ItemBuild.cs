namespace Tidehold.Game.Catalogue;

/// <summary>A named set of six item slots, as a player edits it.</summary>
public sealed class ItemBuild
{
    /// <summary>How many builds a player keeps for each hero.</summary>
    public const int PerHero = 3;

    public string buildName = "Build Name";

    /// <summary>Null for an empty slot.</summary>
    public ItemUI?[] items { get; } = new ItemUI?[Purchase.Slots];

    /// <summary>The filled slots.</summary>
    public int Count => items.Count(static item => item != null);

    /// <summary>A build of these items, with the gaps closed and without those beyond the sixth.</summary>
    public static ItemBuild Of(string? name, IEnumerable<ItemUI?> items)
    {
        var build = new ItemBuild { buildName = name ?? "" };
        foreach (var item in items.OfType<ItemUI>().Take(Purchase.Slots)) build.AddItem(item);
        return build;
    }

    /// <summary>Puts an item into the first empty slot.</summary>
    /// <exception cref="InvalidOperationException">The build is full.</exception>
    public void AddItem(ItemUI item)
    {
        var slot = Array.IndexOf(items, null);
        if (slot < 0) throw new InvalidOperationException("Item Index exceeds 6 slots!");
        items[slot] = item;
    }

    public void RemoveAt(int slot) => items[slot] = null;

    /// <summary>Empties the first slot that holds the item.</summary>
    public void RemoveItem(ItemUI item)
    {
        var slot = Array.FindIndex(items, held => held != null && held.itemSku == item.itemSku);
        if (slot >= 0) RemoveAt(slot);
    }

    /// <summary>Empties all slots and keeps the name.</summary>
    public void Clear() => Array.Clear(items);
}
