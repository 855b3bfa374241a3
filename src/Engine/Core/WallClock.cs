namespace Tidehold.Engine;

/// <summary>The date and time of day, for logs and records. Rules use <see cref="Clock"/>, so that a match can be played again.</summary>
public static class WallClock
{
#pragma warning disable RS0030 // The one place that may read it.
    public static DateTime Now => DateTime.Now;
#pragma warning restore RS0030
}
