using System.Globalization;
using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Ui.Match;

/// <summary>Times as buttons show them: whole seconds, and tenths in the last one.</summary>
static class TickTexts
{
    // Made once, so that a countdown allocates nothing.
    static readonly string[] Tenths =
        [.. Enumerable.Range(0, TicksASecond + 1).Select(ticks => (ticks / (float)TicksASecond).ToString("N1", CultureInfo.InvariantCulture))];
    static readonly string[] Numbers = [.. Enumerable.Range(0, 600).Select(count => count.ToString(CultureInfo.InvariantCulture))];

    public static string Of(int ticks) =>
        ticks <= TicksASecond ? Tenths[Math.Max(ticks, 0)] : Whole(ticks);

    /// <summary>Without tenths.</summary>
    public static string Whole(int ticks) => Count((ticks + TicksASecond / 2) / TicksASecond);

    /// <summary>Minutes and seconds, as "12:07".</summary>
    public static string Clock(int ticks) =>
        string.Create(CultureInfo.InvariantCulture, $"{ticks / TicksAMinute:00}:{ticks / TicksASecond % 60:00}");

    public static string Count(int count) =>
        count >= 0 && count < Numbers.Length ? Numbers[count] : count.ToString(CultureInfo.InvariantCulture);
}
