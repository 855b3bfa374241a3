/*
 * Adds up the frame times it is given while counting is on, turns the spinner by the total, and
 * rewrites the text only when the whole second changes.
 */
using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>How long the party has been searching.</summary>
public sealed class FindingMatchTimerManager : View
{
    const float DegreesPerSecond = 240;

    readonly Text timeText = null!;
    readonly Widget spinner = null!;
    float time;
    /// <summary>
    /// Starts at -1 so that the first Count writes 0:00.
    /// </summary>
    int shownSecond = -1;

    public bool counting;

    public void ResetCount() => time = 0;

    public void Count(float seconds)
    {
        if (counting) time += seconds;
        spinner.Rotation = -time * DegreesPerSecond;
        if (shownSecond == (int)time) return;
        shownSecond = (int)time;
        timeText.Value = TimeSpan.FromSeconds(shownSecond).ToString(@"m\:ss", CultureInfo.InvariantCulture);
    }
}
