/*
 * Fills a card of the collection from a hero, whose IsAvailable alone decides between the normal
 * look and the greyed, locked one.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One card of the hero collection.</summary>
sealed class HeroInHeroScene : Row<AllTargetUI>
{
    static readonly Color LockedName = new(0.7686275f, 0.7686275f, 0.7686275f);

    readonly HeroPicture picture = null!;
    readonly Text heroName = null!, heroRoles = null!;
    readonly Widget locked = null!;

    /// <summary>
    /// Both cases set every part, so a card can be filled again with another hero.
    /// </summary>
    protected override void Show(AllTargetUI hero)
    {
        picture.Show(hero);
        (heroName.Value, heroName.Color) = (hero.targetName, hero.IsAvailable ? Color.White : LockedName);
        heroRoles.Value = hero.IsAvailable ? string.Join(", ", hero.Roles) : "Not here yet";
        locked.IsShown = !hero.IsAvailable;
    }
}
