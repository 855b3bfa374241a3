using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The hero collection: a card for every hero, also for those who can't be played yet.</summary>
public sealed class BtnControllerHero() : MenuPage("front/collection")
{
    readonly ChoiceGroup allTapBtn = null!, allSwitchBtn = null!;
    readonly Rows<HeroInHeroScene, AllTargetUI> heroContent = null!;

    public override bool HasMenuBar => true;

    public static void TellLocked()
    {
        UiSound.Play(ConstantParameter.SFX_Chain_Lock);
        FloatingNotice.Show("This hero is still at sea.");
    }

    /// <summary>The heroes under a row of tabs that has "All" and then one tab for each role.</summary>
    public static IEnumerable<AllTargetUI> OfTab(IEnumerable<AllTargetUI> heroes, int tab) =>
        heroes.Where(hero => tab == 0 || hero.Roles.Contains((HeroRole)(tab - 1)));

    protected override void OnCreated()
    {
        base.OnCreated();
        allTapBtn.Chosen.Add(tab => heroContent.Show(OfTab(AssetManager.instance!.Heroes, tab)));
        // Every player owns every hero, so the switch has nothing to filter.
        allSwitchBtn.Select(0);
    }

    protected override void OnOpened() => allTapBtn.Select(allTapBtn.Selected);

    void OnClickHero(AllTargetUI hero)
    {
        if (hero.IsAvailable) Scene.Find<HeroSelectedManager>()!.OnSetHeroDeatil(hero);
        else TellLocked();
    }
}
