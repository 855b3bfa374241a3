using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>Moves heroes' bars up until none covers another. The player's own stays over his head.</summary>
sealed class HeroBarLayout
{
    /// <summary>Design pixels a second: a bar gives way at once, and comes back slowly so that it doesn't jitter.</summary>
    const float RiseSpeed = 500, SinkSpeed = 70;

    Dictionary<UILivingEntity, float> lifts = [], lastLifts = [];

    /// <param name="heroes">In the order of drawing: the last one is placed first.</param>
    public void Arrange(Span<UnitOnScreen> heroes, ScreenSpace space, float scale, float seconds)
    {
        (lifts, lastLifts) = (lastLifts, lifts);
        lifts.Clear();
        for (var i = heroes.Length - 1; i >= 0; i--)
        {
            var (bars, head, _) = heroes[i];
            var wanted = space.Clearance(BarPainter.HeroBox(bars, head, scale), direction: -1);
            var last = lastLifts.GetValueOrDefault(bars, wanted);
            lifts[bars] = Math.Clamp(wanted, last - SinkSpeed * scale * seconds, last + RiseSpeed * scale * seconds);
            heroes[i] = heroes[i] with { Head = head - new Vector2(0, lifts[bars]) };
            space.Take(BarPainter.HeroBox(bars, heroes[i].Head, scale));
        }
    }
}
