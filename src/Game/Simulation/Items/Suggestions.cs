namespace Tidehold.Game.Simulation;

/// <summary>The next steps towards a wished item that the gold pays for in full and the slots have room for.</summary>
public static class Suggestions
{
    public const int Most = 2;

    /// <param name="afterwards">The item that follows in the build; offered as well where the gold covers both.</param>
    public static List<Item> Of(IReadOnlyList<Item> held, float gold, Item wish, Item? afterwards = null)
    {
        var steps = gold >= Purchase.Price(held, wish) ? [wish] : Parts(held, gold, wish);
        if (afterwards != null && Purchase.Of(held, gold, wish) is { IsComplete: true } first && Purchase.Of(first.Held, first.Gold, afterwards).IsComplete)
            steps.Add(afterwards);
        return [.. steps.Where(step => Purchase.Of(held, gold, step).IsComplete).Take(Most)];
    }

    static List<Item> Parts(IReadOnlyList<Item> held, float gold, Item wish)
    {
        List<Item> unused = [.. held];
        var parts = Lacking(wish, unused).ConvertAll(part => (Item: part, Pieces: Lacking(part, unused)));
        if (gold >= parts.Sum(Cost)) return parts.ConvertAll(static part => part.Item);
        return [.. parts.SelectMany(part => gold >= Cost(part) ? [part.Item] : part.Pieces.FindAll(piece => gold >= piece.buyCost)).Distinct()];

        static int Cost((Item Item, List<Item> Pieces) part) => part.Item.buyCost + part.Pieces.Sum(static piece => piece.buyCost);
    }

    /// <summary>The recipe entries that no unused item covers. Those that do cover one are used up.</summary>
    static List<Item> Lacking(Item whole, List<Item> unused) => [.. whole.combination.Where(part => !unused.Remove(part))];
}
