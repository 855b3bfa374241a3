using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Tests.Simulation.Items;

/// <summary>The shipped items, and lists of them written as one text.</summary>
static class Shelf
{
    public static GameCatalogue Catalogue { get; } = new(ContentFolder.Find());

    public static ItemCatalogue All => Catalogue.Shop;

    public static List<Item> Parse(string names) => [.. names.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(name => All[name])];

    public static string Print(IEnumerable<Item> items) => string.Join(", ", items);
}
