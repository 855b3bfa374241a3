using System.Globalization;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// How a hero's numbers are written: what they come to, with what they were without items and buffs, gains in green and
/// losses in red. Each takes the plain value, what is added, and the percentage on top.
/// </summary>
public static class StatTexts
{
    const string Gain = "<color=#2C9200>", Loss = "<color=#cc0000>", End = "</color>";
    const float HighestPercent = 250;

    public static string SetStringToStatsType_1(float normal, float addition, float multiplier)
    {
        var total = StatBlocks.Total(normal, addition, multiplier);
        return total == normal ? Whole(total) : Compared(Whole(total), normal, total, Whole(MathF.Abs(total - normal)), ")");
    }

    public static string SetStringToStatsType_MovementSpeed(float normal, float addition, float multiplier)
    {
        var total = StatBlocks.Total(normal, addition, multiplier);
        return total == normal ? Short(total) : Compared(Short(total), normal, total, Short(MathF.Abs(total - normal)), ")");
    }

    public static string SetStringToStatsType_Def(float normal, float addition, float multiplier)
    {
        var total = StatBlocks.Total(normal, addition, multiplier);
        var kept = $" | {Short(total / (total + LivingEntity.HalvingDefence) * 100)}%";
        return total == normal ? Whole(total) + kept : Compared(Whole(total), normal, total, Whole(MathF.Abs(total - normal)), ")" + kept, endsLast: true);
    }

    public static string SetStringToStatsType_Percent(float normal, float addition, float multiplier)
    {
        var value = MathF.Min(normal + addition + multiplier, HighestPercent);
        return Coloured(Short(value) + "%", value.CompareTo(normal));
    }

    public static string SetStringToStatsType_MaxPercent(float normal, float addition, float multiplier, float cap)
    {
        var value = MathF.Min(normal + addition + multiplier, cap);
        return Coloured(Write(value, IsWhole(multiplier)) + "%", value.CompareTo(normal));
    }

    public static string SetStringToStatsType_Harvest(float multiplier) => multiplier > 0 ? Coloured(Short(multiplier) + "%", change: 1) : "0%";

    public static string SetStringToStatsType_Piercing(float normal, float addition, float multiplier)
    {
        var flat = normal + addition;
        var text = flat == normal ? Whole(flat)
            : flat > normal ? Compared(Whole(flat), normal, flat, Whole(flat - normal), ")")
            : string.Create(CultureInfo.InvariantCulture, $"{Loss}{Whole(flat)}{End} ({normal}{Loss}-{normal - flat}{End})");
        return text + multiplier switch
        {
            > 0 => $" | {Gain}{Short(multiplier)}%{End}",
            < 0 => $" | {Loss}-{Short(-multiplier)}%{End}",
            _ => " | 0%",
        };
    }

    /// <summary>The same text with a green and a red that can be read on a dark panel.</summary>
    public static string OnDark(string text) => text.Replace(Gain, "<color=#7CE38A>").Replace(Loss, "<color=#FF8579>");

    /// <param name="endsLast">The colour goes on to the end of the text.</param>
    static string Compared(string total, float normal, float now, string difference, string rest, bool endsLast = false)
    {
        var (color, sign) = now > normal ? (Gain, "+") : (Loss, "-");
        return $"{color}{total}{End} ({Whole(normal)}{color}{sign}{difference}{(endsLast ? rest + End : End + rest)}";
    }

    static string Coloured(string text, int change) => change switch { > 0 => Gain + text + End, < 0 => Loss + text + End, _ => text };

    static string Whole(float value) => Write(value, isWhole: true);

    /// <summary>With one decimal, unless that would be 0.</summary>
    static string Short(float value) => Write(value, IsWhole(value));

    static bool IsWhole(float value) => MathF.Round(value, 1) == MathF.Round(value);

    static string Write(float value, bool isWhole) => value.ToString(isWhole ? "N0" : "N1", CultureInfo.InvariantCulture);
}
