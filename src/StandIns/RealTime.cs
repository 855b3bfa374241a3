using System.Diagnostics;

namespace Tidehold.StandIns;

/// <summary>Runs frames by the machine's clock.</summary>
static class RealTime
{
    const double FrameSeconds = 1 / 30.0;

    /// <summary>A frame that comes late is longer, up to this: the machine was busy or asleep.</summary>
    const double LongestFrame = 0.5;

    public static void Run(Action<double> frame, Func<bool> isOver)
    {
        var time = Stopwatch.StartNew();
        for (var last = 0d; !isOver();)
        {
            var wait = last + FrameSeconds - time.Elapsed.TotalSeconds;
            if (wait > 0) Thread.Sleep(TimeSpan.FromSeconds(wait));
            var now = time.Elapsed.TotalSeconds;
            frame(Math.Min(now - last, LongestFrame));
            last = now;
        }
    }
}
