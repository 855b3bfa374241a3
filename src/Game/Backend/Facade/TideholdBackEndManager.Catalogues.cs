/*
 * Joins what the backend calls a hero or item with what the assets call it, through the sku that
 * both sides carry. InitializeRoutine fills the maps that need only the assets, while GetAllItem
 * and GetAllHero add the backend's ids. GetHeroByID goes from id to sku to asset key, so it finds
 * nothing until both GetAllHero and InitializeRoutine have done their part. GetItemByID needs
 * GetAllItem alone. In each map the first entry for a key stays, because later ones go through
 * TryAdd.
 */
using Tidehold.API;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend;

/// <summary>The maps between the three names of a hero or item: the backend's id, the sku, and the key of its asset.</summary>
public sealed partial class TideholdBackEndManager
{
    /// <summary>
    /// A sku that is only the prefix names no hero, so InitializeRoutine keeps such entities out of
    /// heroSkuToHeroName.
    /// </summary>
    const string NoHeroSku = "hero.";

    public readonly List<string> allEntityUIKey = [];
    public readonly Dictionary<string, string> itemNameToItemUIkey = [], itemSkuToItemID = [], itemIDToItemUIkey = [];
    public readonly Dictionary<string, string> heroIdToHeroSku = [], heroSkuToHeroName = [];
    public readonly OrderedDictionary<string, string> heroSkuToHeroID = [];

    static AssetManager Assets => AssetManager.instance!;

    /// <summary>Rebuilds the maps that come from the assets.</summary>
    public IEnumerator<Wait> InitializeRoutine()
    {
        yield return Wait.Until(static () => Assets.isPlayable);
        // Without clearing, a second run would list each entity twice, and TryAdd would keep
        // outdated keys. The maps with backend ids are left as they are.
        allEntityUIKey.Clear();
        itemNameToItemUIkey.Clear();
        heroSkuToHeroName.Clear();
        foreach (var key in Assets.storedItemUI.Keys)
            if (Assets.GetStoreItemUI(key).itemName is { } name) itemNameToItemUIkey.TryAdd(name, key);
        allEntityUIKey.AddRange(Assets.storedEntities.Keys);
        foreach (var key in allEntityUIKey)
            if (Assets.GetStoreEntity(key).heroSku is not ("" or NoHeroSku) and var sku) heroSkuToHeroName.TryAdd(sku, key);
    }

    public IEnumerator<Wait> GetAllItem(Action<string>? failedCallback = null)
    {
        yield return Wait.For(apiService.ListItems(Route<Service.ListItemsResponse>(Keep, failedCallback)));
        // The join below needs the skus from the reply and those of the assets, and either may be
        // ready last.
        yield return Wait.Until(static () => Assets.isPlayable);
        // If the backend lists sku "a" with id "7" and asset "K" has sku "a", then "7" leads to
        // "K". A missing sku is looked up as "", since a dictionary throws on null.
        foreach (var key in Assets.storedItemUI.Keys)
            if (itemSkuToItemID.TryGetValue(Assets.GetStoreItemUI(key).itemSku ?? "", out var id)) itemIDToItemUIkey.TryAdd(id, key);

        void Keep(Service.ListItemsResponse reply)
        {
            foreach (var item in reply.items!)
                if (item is { sku: { } sku, id: { } id }) itemSkuToItemID.TryAdd(sku, id);
        }
    }

    public IEnumerator<Wait> GetAllHero(Action<Service.ListHeroesResponse>? successCallback = null, Action<Service.ListHeroesResponse>? failedCallback = null) =>
        apiService.ListHeroes(reply =>
        {
            // The maps are filled before either callback runs, so a callback can already look
            // heroes up. A null list counts as empty.
            foreach (var hero in reply.heroes ?? [])
            {
                if (hero is not { sku: { } sku, id: { } id }) continue;
                heroSkuToHeroID.TryAdd(sku, id);
                heroIdToHeroSku.TryAdd(id, sku);
            }
            (reply.success ? successCallback : failedCallback)?.Invoke(reply);
        });

    public ItemUI? GetItem(string itemName) => itemNameToItemUIkey.TryGetValue(itemName, out var key) ? Assets.storedItemUI.Get(key) : null;

    /// <summary>The asset manager keys its entities by their names.</summary>
    public AllTargetUI? GetEntityUI(string entityName) => Assets.storedEntities.Get(entityName);

    /// <summary>The item that the backend knows by this id.</summary>
    public ItemUI? GetItemByID(string? itemID) => itemIDToItemUIkey.TryGetValue(itemID ?? "", out var key) ? Assets.storedItemUI.Get(key) : null;

    /// <summary>The hero that the backend knows by this id.</summary>
    public AllTargetUI? GetHeroByID(string? heroID) =>
        heroIdToHeroSku.TryGetValue(heroID ?? "", out var sku) && heroSkuToHeroName.TryGetValue(sku, out var key) ? GetEntityUI(key) : null;
}
