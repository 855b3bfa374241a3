using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window in which a player takes a suggested build for his hero, or one of his own.</summary>
sealed class BuildSuggestionManagerInHeroSelection : View
{
    readonly HighlighterBtn defaultBtn = null!, myBuild = null!, communityBtn = null!;
    readonly Rows<BuildInItemBuildManager, BuildOffer> builds = null!;
    readonly Text title = null!;
    readonly Widget notOpenYet = null!;
    HeroEntry? hero;
    ItemBuild? chosen;

    public void Open(HeroEntry selectedHero, ItemBuild? chosenBuild)
    {
        (hero, chosen) = (selectedHero, chosenBuild);
        title.Value = $"Items for {hero.TargetName}";
        IsShown = true;
        OnLoadDefaultBuild();
    }

    public void Close() => IsShown = false;

    void OnLoadDefaultBuild() => ShowTab(defaultBtn, BuildOffer.SuggestedFor(hero!));

    void OnLoadMyBuild() =>
        ShowTab(myBuild, TideholdBackEndManager.instance?.GetPlayerItemBuildsInStore(hero!.HeroSku).Select(static build => new BuildOffer(build)) ?? []);

    void OnLoadCommunityBuild() => ShowTab(communityBtn, []);

    void ShowTab(HighlighterBtn tab, IEnumerable<BuildOffer> offers)
    {
        foreach (var one in (HighlighterBtn[])[defaultBtn, myBuild, communityBtn]) one.setHighlightBtn(one == tab);
        notOpenYet.IsShown = tab == communityBtn;
        builds.Show(offers);
        builds.FirstOrDefault(card => IsChosen(card.Value.Build))?.IsEquipped = true;
    }

    bool IsChosen(ItemBuild build) => chosen != null && build.buildName == chosen.buildName && build.items.SequenceEqual(chosen.items);
}
