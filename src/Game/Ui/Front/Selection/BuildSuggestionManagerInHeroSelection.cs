using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window in which a player takes a suggested build for his hero, or one of his own.</summary>
sealed class BuildSuggestionManagerInHeroSelection : View
{
    readonly ChoiceGroup tabs = null!;
    readonly Rows<BuildInItemBuildManager, BuildOffer> builds = null!;
    readonly Text title = null!;
    readonly Widget notOpenYet = null!;
    HeroEntry? hero;
    ItemBuild? chosen;

    enum Tab { Suggested, Own, Community }

    public void Open(HeroEntry selectedHero, ItemBuild? chosenBuild)
    {
        (hero, chosen) = (selectedHero, chosenBuild);
        title.Value = $"Items for {hero.TargetName}";
        IsShown = true;
        tabs.Select((int)Tab.Suggested);
    }

    public void Close() => IsShown = false;

    protected override void OnBound() => tabs.Chosen.Add(place => ShowTab((Tab)place));

    IEnumerable<BuildOffer> OffersOf(Tab tab) => tab switch
    {
        Tab.Suggested => BuildOffer.SuggestedFor(hero!),
        Tab.Own when TideholdBackEndManager.instance is { } backend =>
            backend.GetPlayerItemBuildsInStore(hero!.HeroSku).Select(static build => new BuildOffer(build)),
        _ => [],
    };

    void ShowTab(Tab tab)
    {
        notOpenYet.IsShown = tab == Tab.Community;
        builds.Show(OffersOf(tab));
        builds.FirstOrDefault(card => IsChosen(card.Value.Build))?.IsEquipped = true;
    }

    bool IsChosen(ItemBuild build) => chosen != null && build.buildName == chosen.buildName && build.items.SequenceEqual(chosen.items);
}
