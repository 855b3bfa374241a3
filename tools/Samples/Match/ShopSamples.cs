/*
 * Fills a match with a hero who has three items, a build and gold, then opens the shop over it;
 * both samples share one helper and differ only in the tab and the item shown in detail.
 */
using Tidehold.Game.Ui.Match.Shop;

namespace Tidehold.Samples.Match;

/// <summary>The shop of a fighter who has begun his build.</summary>
static class ShopSamples
{
    [Sample("match/shop", Over = "fight")]
    public static void Attack(SampleStage stage) => Open(stage, shopOverlayBtn.PhysicalAttack, "Executioner Portable");

    [Sample("shop with the build", Over = "fight")]
    public static void Build(SampleStage stage) => Open(stage, shopOverlayBtn.SelectBuild, "Slaughter Stealth Dagger");

    static void Open(SampleStage stage, shopOverlayBtn tab, string chosen)
    {
        var (hud, items) = (SampleMatch.Open(stage), stage.Data.Catalogue.Shop);
        var hero = hud.hero!;
        hero.items.AddRange(items.Named(["Boots of Speed", "Hell Blade", "Dagger"]));
        hero.fullSelectedBuild = [.. stage.Data.Catalogue.BuildsFor("Tazia", "Flicker")[0].Items];
        // Drops the build's first item, so the current list starts at the second; an empty build
        // would throw here.
        hero.currentSelectedBuild = hero.fullSelectedBuild[1..];
        var shopper = new Shopper(hero);
        // The assignment yields 2640, so the hud and the shopper get the same gold.
        shopper.Refresh(hud.gold = 2640);
        var shop = ShopOverlay.instance!;
        shop.Show(shopper);
        shop.Open();
        shop.SelectTab(tab);
        shop.OnItemClickShowDetail(items[chosen]);
    }
}
