using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Tidehold.Services;

/// <summary>
/// The heroes and items of the game's content. The backend's id of each follows from its sku, so it is the same on every
/// machine and for ever.
/// </summary>
sealed class Catalogue
{
    static readonly JsonSerializerOptions options = new() { ReadCommentHandling = JsonCommentHandling.Skip };

    readonly Dictionary<string, TDHHeroClass> classes = [];
    readonly HashSet<string> itemIDs;

    public Catalogue(Settings settings)
    {
        var content = settings.Content ?? FindContent();
        var heroes = Read<Hero>(content, "heroes");
        Heroes = [.. heroes.Select(hero => new TDHHero { id = ID(hero.heroSku), sku = hero.heroSku })];
        Items = [.. Read<ItemFile>(content, "items").SelectMany(file => file.items)
            .Select(item => new TDHItem { id = ID(item.itemSku), sku = item.itemSku })];
        // A hero with several roles counts for the first.
        foreach (var hero in heroes) classes[ID(hero.heroSku)] = ClassOfRole(hero.roles[0]);
        itemIDs = [.. Items.Select(item => item.id!)];
    }

    public IReadOnlyList<TDHHero> Heroes { get; }
    public IReadOnlyList<TDHItem> Items { get; }

    public bool HasHero(string? heroID) => heroID != null && classes.ContainsKey(heroID);
    public bool HasItem(string? itemID) => itemID != null && itemIDs.Contains(itemID);
    public TDHHeroClass? ClassOf(string heroID) => classes.TryGetValue(heroID, out var found) ? found : null;

    static TDHHeroClass ClassOfRole(string role) => role == "Fighter" ? TDHHeroClass.Warrior : Enum.Parse<TDHHeroClass>(role);

    static string ID(string sku) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(sku)))[..24];

    static List<T> Read<T>(string content, string folder) =>
        [.. Directory.EnumerateFiles(Path.Combine(content, folder), "*.json").Order(StringComparer.Ordinal)
            .Select(file => JsonSerializer.Deserialize<T>(File.ReadAllBytes(file), options)!)];

    static string FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "content", "README.md")))
                return Path.Combine(at.FullName, "content");
        throw new DirectoryNotFoundException($"No folder 'content' beside or above {AppContext.BaseDirectory}: name it with --content.");
    }

    // Of the content's files, only what the backend needs.
    sealed record Hero(string heroSku, string[] roles);
    sealed record ItemFile(Item[] items);
    sealed record Item(string itemSku);
}
