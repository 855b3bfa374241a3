/*
 * Fills a card with a hero's picture, name and share, the share as both text and bar. A missing
 * pick and a pick without a hero both give an empty card, so the hero is tested before the percent
 * is read.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>One of a player's three most played heroes, or an empty card.</summary>
sealed class HeroPercentStructure : View
{
    readonly HeroPicture picture = null!;
    readonly Text heroName = null!, percentText = null!;
    readonly Image percentBar = null!;

    public void SetHeroTarget(HeroPickRate? pick)
    {
        var hero = pick?.hero;
        picture.Show(hero);
        heroName.Value = hero?.targetName ?? "";
        percentText.Value = hero == null ? "" : Percent.Of(pick!.percent);
        percentBar.FillAmount = hero == null ? 0 : pick!.percent;
    }
}
