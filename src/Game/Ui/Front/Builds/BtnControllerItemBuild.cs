/*
 * Shows the selected build of the shared HeroBuilds and writes changes back to it. Choosing a hero
 * or opening the page fetches builds, while a new name or a taken suggestion changes the current
 * one and calls UpdateBuild. ShowBuild listens to Changed and fills the widgets from HeroBuilds,
 * so the handlers leave that to it.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The page with each hero's three builds: to rename one, take a suggestion or open the editor.</summary>
public sealed class BtnControllerItemBuild(HeroBuilds builds) : MenuPage("front/builds"), IUpdated
{
    readonly HeroScrollingInItemBuildManager heroScrollingInItemBuildManager = null!;
    readonly Image heroSelectedPic = null!, heroSelectedBackground = null!;
    readonly Image[] itemPic = null!;
    readonly Text heroName = null!;
    readonly TextInput buildName = null!;
    readonly ChoiceGroup buildSet = null!;
    readonly BuildCover cover = null!;

    public override bool HasMenuBar => true;

    public void OnClickHero(AllTargetUI hero)
    {
        // A click on the hero already shown ends here, without sound, motion or another fetch.
        if (hero == builds.Hero) return;
        UiSound.Play(ConstantParameter.SFX_Choose_Hero);
        // The name that is being written belongs to the last hero.
        Screens.Current!.Focused = null;
        builds.Fetch(hero);
        heroSelectedPic.Play(heroSelectedPic.Motion!);
    }

    public void OnClickEditItem() => Scene.Find<BtnItemBuildEditManager>()!.Open();

    public void OnClickSuggest() => Scene.Find<BuildSuggestionManager>()!.OnClickSuggest(builds.Hero!, OnSaveBuildFromSuggestion);

    public void Update()
    {
        if (IsOpen) heroScrollingInItemBuildManager.Update(Peer.Clock.Delta);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(builds.Changed, ShowBuild);
        heroScrollingInItemBuildManager.Chosen.Add(OnClickHero);
        buildSet.Chosen.Add(builds.Select);
        buildName.Ended.Add(OnChangeBuildName);
        // Enter ends the name, and must not open the editor as well.
        buildName.Submitted.Add(static _ => Screens.Current!.Focused = null);
    }

    protected override void OnOpened() => GetBuild();

    /// <summary>
    /// Keeps the hero chosen earlier; the first available one stands in when there is none, so the
    /// list must not be empty.
    /// </summary>
    void GetBuild() => builds.Fetch(builds.Hero ?? AssetManager.instance!.AvailableHeroes.First());

    void OnSaveBuildFromSuggestion(ItemBuild suggestion)
    {
        // The index is read when the suggestion is taken, so it replaces the build selected at
        // that moment.
        builds.builds[builds.currentBuildIndex] = ItemBuild.Of(suggestion.buildName, suggestion.items);
        builds.UpdateBuild();
    }

    /// <summary>
    /// Writes to whichever build is current when the input ends, which is why OnClickHero drops the
    /// focus before it fetches.
    /// </summary>
    void OnChangeBuildName(string input)
    {
        if (!builds.IsFetched) return;
        builds.Current.buildName = input.Trim();
        builds.UpdateBuild();
    }

    void ShowBuild()
    {
        var hero = builds.Hero!;
        (heroSelectedPic.Picture, heroSelectedBackground.Picture, heroName.Value) = (hero.targetFullBody, hero.targetBackground, hero.targetName);
        heroScrollingInItemBuildManager.Show(AssetManager.instance!.AvailableHeroes, hero);
        // Highlight and not Select: Select would raise Chosen and so call builds.Select again from
        // within a redraw.
        buildSet.Highlight(builds.currentBuildIndex);
        buildName.Value = builds.Current.buildName;
        // Empty slots give a null picture, which clears what the last build showed there.
        foreach (var (picture, item) in itemPic.Zip(builds.Current.items)) picture.Picture = item?.itemPic;
        cover.Show(builds);
    }
}
