/*
 * Checks how far a box has to move up or down to get clear of two taken ones.
 */
using Tidehold.Client.Overhead;
using Tidehold.Client.Widgets;

namespace Tidehold.Client.Tests.Overhead;

public sealed class ScreenSpaceTests
{
    [Theory]
    [InlineData(0, 100, -1, 45.5f)] // over both bars: the gap between them is too narrow
    [InlineData(0, 100, 1, 20.5f)]
    [InlineData(0, 40, -1, 0)]
    [InlineData(70, 100, -1, 0)]
    public void A_box_moves_just_clear_of_all_that_is_taken(float x, float y, int direction, float distance)
    {
        var space = new ScreenSpace();
        // The taken boxes span 65 to 85 and 90 to 110. A box from 90 to 110 moves up 45 to end at
        // 65, or down 20 to begin at 110, each plus a margin of 0.5.
        space.Take(Box.Around(new Vector2(0, 75), new Vector2(80, 20)));
        space.Take(Box.Around(new Vector2(0, 100), new Vector2(80, 20)));

        Assert.Equal(distance, space.Clearance(Box.Around(new Vector2(x, y), new Vector2(40, 20)), direction));
    }
}
