using System.Globalization;
using System.Text;

namespace Tidehold.Engine;

/// <summary>Makes a text safe for the log, whoever wrote it.</summary>
static class LogText
{
    public static string Cut(string text, int longest) => text.Length <= longest ? text : $"{text[..longest]}... ({text.Length} characters)";

    /// <param name="keepsLines">For stack traces: line breaks stay, indented so that no line looks like a new entry.</param>
    public static string Escape(string text, bool keepsLines)
    {
        if (!text.Any(IsControl)) return text;
        var safe = new StringBuilder(text.Length);
        foreach (var character in text.Replace("\r\n", "\n"))
        {
            if (character == '\n') safe.Append(keepsLines ? "\n    " : @"\n");
            else if (IsControl(character)) safe.Append(CultureInfo.InvariantCulture, $@"\u{(int)character:x4}");
            else safe.Append(character);
        }
        return safe.ToString();
    }

    static bool IsControl(char character) => char.GetUnicodeCategory(character)
        is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
