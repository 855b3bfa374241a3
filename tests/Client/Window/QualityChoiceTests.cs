/*
 * Feeds QualityChoice with made-up frame times and checks which quality it settles on. The test
 * class is built anew for each test, so no choice carries over.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Client.Tests.Window;

public sealed class QualityChoiceTests
{
    readonly QualityChoice choice = new();

    /// <summary>
    /// The frame time is asked for again at every step, because Add may have changed the quality it
    /// depends on.
    /// </summary>
    void Run(float seconds, Func<Quality, float> frame)
    {
        for (var time = 0f; time < seconds; time += frame(choice.Current)) choice.Add(frame(choice.Current));
    }

    [Fact]
    public void The_best_smooth_quality_is_found_and_kept()
    {
        Run(10, _ => 1 / 60f);
        Assert.Equal(Quality.Full, choice.Current);

        // A crowded fight: only the plain one is smooth now.
        Run(10, quality => quality == Quality.Plain ? 1 / 60f : 1 / 30f);
        Assert.Equal(Quality.Plain, choice.Current);

        // Smooth frames alone don't bring back a quality that has just proved too slow.
        Run(30, _ => 1 / 60f);
        Assert.Equal(Quality.Plain, choice.Current);
    }

    [Fact]
    public void Thirty_frames_leave_more_time_and_the_ceiling_holds()
    {
        choice.Limit(Quality.Good, frameRate: 30);
        // A frame of 1/35 s fits into the 1/30 s allowed here, though not into 1/60 s.
        Run(10, _ => 1 / 35f);
        Assert.Equal(Quality.Good, choice.Current);
        choice.Limit(Quality.Plain, frameRate: 30);
        Assert.Equal(Quality.Plain, choice.Current);
        choice.Limit(Quality.Full, frameRate: 30);
        Run(10, _ => 1 / 35f);
        Assert.Equal(Quality.Full, choice.Current);
    }

    [Fact]
    public void A_hiccup_changes_nothing_but_three_frames_a_second_do()
    {
        for (var i = 0; i < 5; i++)
        {
            // Single two-second frames stand between short smooth stretches and must not count as
            // slowness.
            choice.Add(2);
            Run(0.1f, _ => 1 / 60f);
        }
        Assert.Equal(Quality.Good, choice.Current);

        Run(3, _ => 1 / 3f);
        Assert.Equal(Quality.Plain, choice.Current);
    }
}
