/*
 * Turns tick counts into display texts, taking common ones from tables built once, so that a
 * caller running every tick makes no new string for them. Times above one second go from Of to
 * Whole, which rounds to the nearest second.
 */
using System.Globalization;

namespace Tidehold.Game.Ui.Match;

/// <summary>Times as buttons show them: whole seconds, and tenths in the last one.</summary>
static class TickTexts
{
    const int TicksPerSecond = (int)ConstantParameter.TickRate;

    /// <summary>
    /// Holds one entry more than a second has ticks, because Of also looks up exactly one second,
    /// "1.0".
    /// </summary>
    static readonly string[] tenths = [.. Enumerable.Range(0, TicksPerSecond + 1).Select(ticks => (ticks / (float)TicksPerSecond).ToString("N1", CultureInfo.InvariantCulture))];
    static readonly string[] numbers = [.. Enumerable.Range(0, 600).Select(count => count.ToString(CultureInfo.InvariantCulture))];

    public static string Of(int ticks) =>
        ticks <= TicksPerSecond ? tenths[Math.Max(ticks, 0)] : Whole(ticks);

    /// <summary>Without tenths.</summary>
    public static string Whole(int ticks) => Count((ticks + TicksPerSecond / 2) / TicksPerSecond);

    /// <summary>Minutes and seconds, as "12:07".</summary>
    public static string Clock(int ticks) =>
        string.Create(CultureInfo.InvariantCulture, $"{ticks / TicksPerSecond / 60:00}:{ticks / TicksPerSecond % 60:00}");

    /// <summary>
    /// Only 0 to 599 come from the table; other counts are formatted on each call.
    /// </summary>
    public static string Count(int count) =>
        count >= 0 && count < numbers.Length ? numbers[count] : count.ToString(CultureInfo.InvariantCulture);
}
