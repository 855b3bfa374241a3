/*
 * Shows one minion or mini-boss as a dot in its side's colour and can be used again for another
 * unit. Show takes a unit over, Tick moves the dot and hides it while the unit is dead, inactive
 * or an unseen opponent, and Free empties the icon for the next Show.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Match;

/// <summary>A minion's dot on the minimap.</summary>
public sealed class MinionPositionInMinimap : View
{
    readonly Image minionProfile = null!;

    public LivingEntity? minion
    {
        get => field.Live();
        private set;
    }

    /// <summary>Takes a unit over; who is large has a large dot.</summary>
    public void Show(LivingEntity unit, Fraction viewer)
    {
        minion = unit;
        minionProfile.Scale = new(unit.GetDatabaseStatsName() switch { "SuperMinion" => 1.3f, "MiniBoss" => 1.7f, _ => 1 });
        minionProfile.Color = SideColor.Of(unit.fraction, viewer);
        // Hidden until the first Tick has placed it, or a reused dot would appear where its last
        // unit stood.
        minionProfile.IsShown = false;
        IsShown = true;
    }

    public void Free()
    {
        minion = null;
        IsShown = false;
    }

    public void Tick(MinimapSquare square, Fraction viewer)
    {
        minionProfile.IsShown = minion is { IsDead: false } unit && unit.Object.IsActive
            && (unit.fraction == viewer || unit.fraction == Fraction.Neutral || unit.isSeen);
        if (minionProfile.IsShown && viewer is Fraction.Blue or Fraction.Red) Root.AnchoredPosition = square.ToIcon(minion!.Object.Position, viewer);
    }
}
