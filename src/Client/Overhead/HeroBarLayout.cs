using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>Moves heroes' bars up until none covers another. The player's own stays over his head.</summary>
sealed class HeroBarLayout
{
    /// <summary>Design pixels a second: a bar gives way at once, and comes back slowly so that it doesn't jitter.</summary>
    const float SinkSpeed = 70;

    /// <summary>
    /// A bar that comes back passes another once its own place lies so many design pixels below that one. With less, it would jump
    /// to and fro over who walks abreast.
    /// </summary>
    const float RoomToPass = 4;

    Dictionary<UILivingEntity, float> lifts = [], lastLifts = [];

    /// <param name="heroes">In the order of drawing: the last one is placed first.</param>
    public void Arrange(Span<UnitOnScreen> heroes, ScreenSpace space, float scale, float seconds)
    {
        (lifts, lastLifts) = (lastLifts, lifts);
        lifts.Clear();
        for (var i = heroes.Length - 1; i >= 0; i--)
        {
            var (bars, head, _) = heroes[i];
            var box = BarPainter.HeroBox(bars, head, scale);
            var lowest = space.Clearance(box, direction: -1);
            var lift = MathF.Max(lowest, lastLifts.GetValueOrDefault(bars) - SinkSpeed * scale * seconds);
            // On its way down it may meet a bar that its own place doesn't touch.
            var sunk = box.Moved(new Vector2(0, -lift));
            var passed = lift - space.Clearance(sunk, direction: 1);
            lifts[bars] = passed >= lowest + RoomToPass * scale ? passed : lift + space.Clearance(sunk, direction: -1);
            heroes[i] = heroes[i] with { Head = head - new Vector2(0, lifts[bars]) };
            space.Take(BarPainter.HeroBox(bars, heroes[i].Head, scale));
        }
    }
}
