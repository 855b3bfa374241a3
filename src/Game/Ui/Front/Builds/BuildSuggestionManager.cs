/*
 * Shows a hero's suggested builds as cards and passes the build of the equipped one to the
 * callback that OnClickSuggest was given, then closes.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window with the builds that a hero's file suggests.</summary>
public sealed class BuildSuggestionManager() : MenuWindow("front/build-suggestions")
{
    readonly ChoiceGroup tabs = null!;
    readonly Text title = null!;
    readonly Widget defaultBuilds = null!, communityBuilds = null!;
    readonly Rows<BuildInItemBuildManager, BuildOffer> buildsZone = null!;
    Action<ItemBuild>? equip;

    public void OnClickSuggest(AllTargetUI hero, Action<ItemBuild> onEquip)
    {
        (title.Value, equip) = ($"Items for {hero.targetName}", onEquip);
        // A hero without an entry gives no cards, but the window still opens.
        buildsZone.Show(hero.Entry == null ? [] : BuildOffer.SuggestedFor(hero.Entry));
        tabs.Select(0);
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        tabs.Switch(defaultBuilds, communityBuilds);
    }

    void OnEquipBuild(BuildOffer offer)
    {
        // Runs before Close, so the callback finds this window still open.
        equip!(offer.Build);
        Close();
    }
}
