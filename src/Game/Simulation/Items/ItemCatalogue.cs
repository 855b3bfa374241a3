using System.Collections;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>All items by their display names, in the order of content. Immutable: the peers of a process share it.</summary>
public sealed class ItemCatalogue : IReadOnlyCollection<Item>, IRemovable
{
    readonly Dictionary<string, Item> byName = [];
    readonly Item[] all;

    /// <param name="entries">With unique names, and recipes that name only each other and form no cycle.</param>
    public ItemCatalogue(IReadOnlyList<ItemEntry> entries)
    {
        var named = entries.ToDictionary(static entry => entry.ItemName);
        all = [.. entries.Select(entry => Make(entry.ItemName))];

        Item Make(string name) => Find(name) ?? (byName[name] = new Item(named[name], [.. (named[name].ItemCombination ?? []).Select(Make)]));
    }

    public static ItemCatalogue instance => Peer.Current.Find<ItemCatalogue>()!;

    public int Count => all.Length;

    bool IRemovable.IsRemoved => false;

    public Item this[string name] => byName[name];

    /// <summary>The item of exactly that name; null for any other text.</summary>
    public Item? Find(string? name) => name == null ? null : byName.GetValueOrDefault(name);

    /// <summary>The items of those names, in order. Unknown names are left out.</summary>
    public List<Item> Named(IEnumerable<string?>? names) => [.. (names ?? []).Select(Find).OfType<Item>()];

    public IEnumerator<Item> GetEnumerator() => all.AsEnumerable().GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
