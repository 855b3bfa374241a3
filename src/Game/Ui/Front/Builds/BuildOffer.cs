using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>A build that a card offers, with a few words about it.</summary>
public sealed record BuildOffer(ItemBuild Build, string Note = "")
{
    /// <summary>The builds that the hero's file suggests.</summary>
    public static BuildOffer[] SuggestedFor(HeroEntry hero) =>
        Array.ConvertAll(hero.Builds, static build => new BuildOffer(BuildOf(build.BuildName, build.Items), build.Note));

    /// <summary>A build of the items of these names; unknown ones are left out.</summary>
    public static ItemBuild BuildOf(string name, IEnumerable<string> itemNames) =>
        ItemBuild.Of(name, itemNames.Select(static itemName => AssetManager.instance!.storedItemUI.Values.FirstOrDefault(item => item.itemName == itemName)));
}
