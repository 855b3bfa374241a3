using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Backend.Assets;

/// <summary>What players read about heroes, units and items, as assets.</summary>
public static class CatalogueAssets
{
    /// <summary>Puts every record under an address and tells the addresses to preload.</summary>
    public static AssetLists AddTo(LocalAssets assets, GameCatalogue catalogue)
    {
        List<AllTargetUI> entities = [.. catalogue.Heroes.Select(AllTargetUI.From), .. catalogue.Targets.Select(AllTargetUI.From)];
        var items = ItemUI.From(catalogue.Items);
        foreach (var entity in entities) assets.Add($"Entities/{entity.targetName}", entity);
        foreach (var item in items) assets.Add(item.itemSku!, item);
        return new AssetLists
        {
            entityPaths = [.. entities.Select(entity => $"Entities/{entity.targetName}")],
            itemPaths = [.. items.Select(item => item.itemSku!)],
        };
    }
}
