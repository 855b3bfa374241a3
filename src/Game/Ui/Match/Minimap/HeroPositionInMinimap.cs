/*
 * Keeps one hero's face at the hero's place on the minimap, hidden while he is dead or is an
 * unseen opponent. Bind hands the icon a hero, and Tick then decides on visibility, dresses the
 * icon and moves it.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A hero's face on the minimap.</summary>
public sealed class HeroPositionInMinimap : View
{
    readonly Image heroProfile = null!, heroFrame = null!;

    HeroBase? dressedFor;

    public HeroBase? hero
    {
        get => field.Live();
        set;
    }

    /// <summary>The side that looks at the map.</summary>
    Fraction lookerFraction;
    bool isMe;

    public void Bind(HeroBase hero, Fraction looker, bool isMe)
    {
        (this.hero, lookerFraction, this.isMe) = (hero, looker, isMe);
        // Makes the next shown tick dress the icon again even for the same hero, since the
        // looker's side or isMe may have changed.
        dressedFor = null;
    }

    public void Tick(MinimapSquare square)
    {
        IsShown = hero is { Health: > 0 } unit && (unit.fraction == lookerFraction || unit.isSeen);
        if (!IsShown) return;
        if (dressedFor != hero) Dress(hero!);
        if (lookerFraction is Fraction.Blue or Fraction.Red) Root.AnchoredPosition = square.ToIcon(hero!.Object.Position, lookerFraction);
    }

    void Dress(HeroBase unit)
    {
        // Its name comes with a message of its own.
        if (EntityUI.Of(unit.entityName) is not { } entity) return;
        // Set only once the entity is found, so a hero whose name is still unknown is tried again
        // each tick.
        dressedFor = unit;
        heroProfile.Picture = entity.targetSelectHeroProfile;
        heroFrame.Color = isMe ? SideColor.Me : SideColor.Of(unit.fraction, lookerFraction);
    }
}
