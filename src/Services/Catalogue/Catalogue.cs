using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.Services;

/// <summary>
/// The heroes and items of the game's content. The backend's id of each follows from its sku, so it is the same on every
/// machine and for ever.
/// </summary>
sealed class Catalogue
{
    readonly Dictionary<string, TDHHeroClass?> classes = [];
    readonly HashSet<string> items = [];

    public Catalogue(Settings settings, ILogger<Catalogue> log)
    {
        var folder = settings.Content ?? FindContent();
        if (folder != null)
            foreach (var file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
                Gather(file);
        if (Heroes.Count == 0 || Items.Count == 0)
            log.LogWarning("The content in {Folder} names {Heroes} heroes and {Items} items", folder ?? "(no folder)", Heroes.Count, Items.Count);
    }

    public List<TDHHero> Heroes { get; } = [];
    public List<TDHItem> Items { get; } = [];

    public bool HasHero(string? heroID) => heroID != null && classes.ContainsKey(heroID);
    public bool HasItem(string? itemID) => itemID != null && items.Contains(itemID);

    /// <summary>A hero with several roles counts for the first.</summary>
    public TDHHeroClass? ClassOf(string heroID) => classes.GetValueOrDefault(heroID);

    void Gather(string file)
    {
        var text = File.ReadAllBytes(file);
        if (text.AsSpan().IndexOf("Sku\""u8) < 0) return;
        using var document = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip });
        Gather(document.RootElement);
    }

    void Gather(JsonElement element)
    {
        if (element.ValueKind == JsonValueKind.Array)
            foreach (var entry in element.EnumerateArray())
                Gather(entry);
        if (element.ValueKind != JsonValueKind.Object) return;

        if (element.TryGetProperty("heroSku", out var heroSku) && heroSku.GetString() is { } hero && classes.TryAdd(ID(hero), Role(element)))
            Heroes.Add(new TDHHero { id = ID(hero), sku = hero });
        if (element.TryGetProperty("itemSku", out var itemSku) && itemSku.GetString() is { } item && items.Add(ID(item)))
            Items.Add(new TDHItem { id = ID(item), sku = item });
        foreach (var property in element.EnumerateObject()) Gather(property.Value);
    }

    static TDHHeroClass? Role(JsonElement hero) =>
        hero.TryGetProperty("roles", out var roles) && roles.EnumerateArray().FirstOrDefault() is { ValueKind: JsonValueKind.String } role
            && Enum.TryParse<TDHHeroClass>(role.GetString(), ignoreCase: true, out var parsed) ? parsed : null;

    static string ID(string sku) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(sku)))[..24];

    static string? FindContent()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "content", "README.md")))
                return Path.Combine(at.FullName, "content");
        return null;
    }
}
