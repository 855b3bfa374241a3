/*
 * Checks how a walking hero's bar gives way to that of one who stands still. BarAt plays one frame
 * and returns the height that Arrange wrote into the array. The layout lives through all frames of
 * a test, so the order of the calls matters, while the taken space is cleared before each.
 */
using Tidehold.Client.Overhead;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Tests.Overhead;

public sealed class HeroBarLayoutTests
{
    const float FrameSeconds = 0.02f;

    static readonly Vector2 standing = new(300, 300);

    readonly HeroBarLayout layout = new();
    readonly ScreenSpace space = new();
    readonly UILivingEntity walker = new(), other = new();

    [Fact]
    public void The_bar_of_who_walks_past_another_is_soon_over_his_own_head_again()
    {
        var highest = 0f;
        // Screen heights grow downwards, so y minus the bar's height is how far it was lifted.
        for (var y = 260; y < 400; y += 2) highest = MathF.Max(highest, y - BarAt(y));
        Assert.InRange(highest, 20, 60);
        Assert.Equal(400, BarAt(400));
    }

    [Fact]
    public void A_bar_does_not_jitter_at_the_edge_of_another()
    {
        BarAt(standing.Y);
        var height = BarPainter.HeroBox(other, standing, scale: 1) is var box ? box.Last.Y - box.First.Y : 0;
        // The remainder moves the walker by -1, 0, 1, 2 and over again: 3 pixels of movement, of
        // which the bar may show at most 2.
        var bars = Enumerable.Range(0, 50).Select(i => BarAt(standing.Y + height + i % 4 - 1)).ToList();
        Assert.InRange(bars.Max() - bars.Min(), 0, 2);
    }

    /// <summary>Where the walker's bar lies in the next frame, beside somebody who stands still.</summary>
    float BarAt(float y)
    {
        UnitOnScreen[] heroes = [new(walker, standing with { Y = y }, 2), new(other, standing, 2)];
        space.Clear();
        layout.Arrange(heroes, space, scale: 1, FrameSeconds);
        return heroes[0].Head.Y;
    }
}
