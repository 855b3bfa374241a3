namespace Tidehold.Game.Simulation;

/// <summary>What asking for an item would lead to. The server applies it; shop, suggestions and stand-ins predict with it.</summary>
/// <param name="Held">The items afterwards, in their slots.</param>
/// <param name="Gold">The gold afterwards.</param>
/// <param name="Bought">What is paid for, in order. A part may be consumed by a later entry.</param>
public sealed record Purchase(Item Wish, IReadOnlyList<Item> Held, float Gold, IReadOnlyList<Item> Bought)
{
    /// <summary>How many items a hero can hold.</summary>
    public const int Slots = 6;

    /// <summary>The wished item itself is bought, not only parts of it.</summary>
    public bool IsComplete => Bought.Count > 0 && Bought[^1] == Wish;

    /// <summary>
    /// Buys every missing node of the recipe tree that the gold covers, in order, and at last the item. The slots may
    /// overflow on the way; the outcome is the last step after which everything fits.
    /// </summary>
    public static Purchase Of(IReadOnlyList<Item> held, float gold, Item wish)
    {
        var fitting = new Purchase(wish, held, gold, []);
        List<Item> items = [.. held], bought = [];
        foreach (var next in Missing(held, wish))
        {
            if (gold < next.buyCost || !CheckHasItems(items, next.combination)) continue;
            gold -= next.buyCost;
            foreach (var part in next.combination) items.Remove(part);
            items.Add(next);
            bought.Add(next);
            if (items.Count <= Slots) fitting = new Purchase(wish, [.. items], gold, [.. bought]);
        }
        return fitting;
    }

    /// <summary>What an item still costs somebody who holds some of its parts.</summary>
    public static int Price(IReadOnlyList<Item> held, Item wish) => Missing(held, wish).Sum(static node => node.buyCost);

    /// <summary>How that is made up: for each part of the recipe what it still costs, null where it is held. The item's own fee comes on top.</summary>
    public static IEnumerable<(Item Part, int? Price)> PartPrices(IReadOnlyList<Item> held, Item wish)
    {
        var nodes = Nodes(held, wish);
        var next = 0;
        foreach (var part in wish.combination)
        {
            var branch = nodes.GetRange(next, part.itemCombination.Count);
            next += branch.Count;
            yield return (part, branch[^1] == null ? null : branch.Sum(static node => node?.buyCost ?? 0));
        }
    }

    static List<Item> Missing(IReadOnlyList<Item> held, Item wish) => [.. Nodes(held, wish).OfType<Item>()];

    /// <summary>The recipe tree with gaps for the subtrees that are held. The wished item is always missing: a second copy can be bought.</summary>
    static List<Item?> Nodes(IReadOnlyList<Item> held, Item wish)
    {
        List<Item?> nodes = [.. wish.itemCombination];
        // The pieces of a part stand right before it. It may be a piece of another one itself, so the larger take their places first.
        foreach (var item in held.OrderByDescending(static item => item.itemCombination.Count))
        {
            var place = item == wish ? -1 : nodes.IndexOf(item);
            for (var piece = 0; place >= 0 && piece < item.itemCombination.Count; piece++) nodes[place - piece] = null;
        }
        return nodes;
    }

    static bool CheckHasItems(List<Item> held, IReadOnlyList<Item> parts)
    {
        List<Item> unused = [.. held];
        return parts.All(unused.Remove);
    }
}
