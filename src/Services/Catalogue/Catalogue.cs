using System.Security.Cryptography;
using System.Text;
using Tidehold.Engine.Content;
using Tidehold.Game.Catalogue;

namespace Tidehold.Services;

/// <summary>
/// The heroes and items of the game's content. The backend's id of each follows from its sku, so it is the same on every
/// machine and for ever.
/// </summary>
sealed class Catalogue
{
    readonly Dictionary<string, TDHHeroClass> classes = [];
    readonly HashSet<string> itemIDs;

    public Catalogue(Settings settings)
    {
        var content = settings.Content is { } folder ? new ContentFolder(folder) : ContentFolder.Find();
        var game = new GameCatalogue(content);
        content.ThrowIfWrong();
        Heroes = [.. game.Heroes.Select(hero => new TDHHero { id = ID(hero.HeroSku), sku = hero.HeroSku })];
        Items = [.. game.Items.Select(item => new TDHItem { id = ID(item.ItemSku), sku = item.ItemSku })];
        // A hero with several roles counts for the first.
        foreach (var hero in game.Heroes) classes[ID(hero.HeroSku)] = ClassOfRole(hero.Roles[0]);
        itemIDs = [.. Items.Select(item => item.id!)];
    }

    public IReadOnlyList<TDHHero> Heroes { get; }
    public IReadOnlyList<TDHItem> Items { get; }

    public bool HasHero(string? heroID) => heroID != null && classes.ContainsKey(heroID);
    public bool HasItem(string? itemID) => itemID != null && itemIDs.Contains(itemID);
    public TDHHeroClass? ClassOf(string heroID) => classes.TryGetValue(heroID, out var found) ? found : null;

    static TDHHeroClass ClassOfRole(HeroRole role) => role == HeroRole.Fighter ? TDHHeroClass.Warrior : Enum.Parse<TDHHeroClass>($"{role}");

    static string ID(string sku) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(sku)))[..24];
}
