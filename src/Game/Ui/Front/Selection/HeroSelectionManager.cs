using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>The own side's slots, and the chosen hero at full size.</summary>
sealed class HeroSelectionManager : View
{
    readonly Rows<HeroSlotManager, BasicPlayerInfo> slots = null!;
    readonly Image bgHeroImg = null!, fullbodyImg = null!;
    readonly Widget about = null!, hint = null!;
    readonly Text heroName = null!, heroRole = null!, heroLine = null!;
    readonly List<Widget> difficulty = null!;

    public void InitializeSlot(IEnumerable<BasicPlayerInfo> side) => slots.Show(side);

    public HeroSlotManager? SlotOf(string connID) => slots.FirstOrDefault(slot => slot.Value.CardKey == connID);

    public void ShowHero(AllTargetUI hero, HeroEntry entry)
    {
        (bgHeroImg.Picture, fullbodyImg.Picture) = (hero.targetBackground, hero.targetFullBody);
        fullbodyImg.Play(fullbodyImg.Motion!);
        (heroName.Value, heroRole.Value, heroLine.Value) = (hero.targetName, string.Join(", ", entry.Roles), entry.Line);
        for (var i = 0; i < difficulty.Count; i++) difficulty[i].Opacity = i < hero.difficultyPower ? 1 : 0.2f;
        (about.IsShown, hint.IsShown) = (true, false);
    }
}
