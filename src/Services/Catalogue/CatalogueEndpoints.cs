/*
 * Maps the lists of heroes and items, which need no log-in, and the caller's item builds, which do
 * because their handlers take a Player.
 */
namespace Tidehold.Services;

static class CatalogueEndpoints
{
    public static void MapCatalogue(this IEndpointRouteBuilder api)
    {
        api.MapGet("/hero/", (Catalogue catalogue) => new { heroes = catalogue.Heroes });
        api.MapGet("/item/", (Catalogue catalogue) => new { items = catalogue.Items });
        api.MapGet("/me/itembuild", (Player me, string heroID, ItemBuilds builds) => new { itemBuilds = builds.Of(me, heroID) });
        api.MapPut("/me/itembuild", async (Player me, ItemBuildChange change, ItemBuilds builds) =>
            new { itemBuild = await builds.Change(me, change) });
    }
}
