using System.Globalization;
using System.Text.RegularExpressions;

namespace Tidehold.Game.Catalogue;

/// <summary>
/// Fills a skill's texts from the values that its rules read: {name} is the value without its sign, {name:s} ticks as seconds.
/// </summary>
public static partial class SkillText
{
    /// <param name="level">Counted from 0.</param>
    public static string Fill(string text, IReadOnlyDictionary<string, LevelValues> values, int level = 0) => Placeholder.Replace(text, match =>
    {
        if (!values.TryGetValue(match.Groups["name"].Value, out var value)) return match.Value;
        var divisor = match.Groups["seconds"].Success ? ConstantParameter.TickRate : 1;
        return MathF.Abs(value[level] / divisor).ToString("0.##", CultureInfo.InvariantCulture);
    });

    /// <summary>The placeholders of a text that no value fills.</summary>
    public static IEnumerable<string> Unfilled(string text, IReadOnlyDictionary<string, LevelValues> values) =>
        Braces.Matches(Fill(text, values)).Select(match => match.Value);

    [GeneratedRegex(@"\{(?<name>\w+)(?<seconds>:s)?\}")]
    private static partial Regex Placeholder { get; }

    [GeneratedRegex(@"\{[^}]*\}")]
    private static partial Regex Braces { get; }
}
