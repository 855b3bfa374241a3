using System.Diagnostics;

namespace Tidehold.Engine;

/// <summary>Real time, for logs, records and sockets. Rules use <see cref="Clock"/>, so that a match can be played again.</summary>
public static class WallClock
{
#pragma warning disable RS0030 // The one place that may read it.
    public static DateTime Now => DateTime.Now;

    /// <summary>Runs steadily, whatever happens to the date. Only differences mean anything.</summary>
    internal static TimeSpan Elapsed => Stopwatch.GetElapsedTime(startingTimestamp: 0);
#pragma warning restore RS0030
}
