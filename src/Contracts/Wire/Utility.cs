using System.Globalization;

namespace Tidehold.API;

/// <summary>Dates as texts.</summary>
public static class Utility
{
    public static string FormatRFC3339DateTime(DateTime time) =>
        (time.Kind == DateTimeKind.Utc ? time.ToLocalTime() : time).ToString("yyyy-MM-dd'T'HH:mm:ss.fffzzz", CultureInfo.InvariantCulture);

    /// <summary>Takes any number of fraction digits, which other writers of dates differ in; six are kept.</summary>
    public static DateTime ParseRFC3339Datetime(string text)
    {
        var point = text.IndexOf('.');
        if (point >= 0)
        {
            var zone = text.AsSpan(point).IndexOfAny('Z', '+', '-') is var at and >= 0 ? point + at : text.Length;
            text = text[..(point + 1)] + text[(point + 1)..zone].PadRight(6, '0')[..6] + text[zone..];
        }
        return DateTime.Parse(text, CultureInfo.InvariantCulture);
    }
}
