/*
 * Lists the heroes of one type tab at a time and, when one is pressed, closes and hands it to the
 * callback that Choose was given.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The build editor's window for changing to another hero.</summary>
public sealed class BuildHeroList() : MenuWindow("front/build-heroes")
{
    readonly ChoiceGroup heroTypesTab = null!;
    readonly Rows<HeroInItemBuild, AllTargetUI> heroes = null!;
    Action<AllTargetUI>? chosen;
    AllTargetUI? current;

    public void Choose(AllTargetUI edited, Action<AllTargetUI> onChosen)
    {
        (current, chosen) = (edited, onChosen);
        // Only SetHeroTypeTab fills the rows, and it compares them with current, so current has to
        // be set before a tab is selected.
        heroTypesTab.Select(0);
        Open();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        heroTypesTab.Chosen.Add(SetHeroTypeTab);
    }

    void SetHeroTypeTab(int index)
    {
        heroes.Show(BtnControllerHero.OfTab(AssetManager.instance!.AvailableHeroes, index));
        foreach (var entry in heroes) entry.OnSetActive(entry.Value == current);
    }

    void OnClickHero(AllTargetUI hero)
    {
        Close();
        chosen!(hero);
    }
}
