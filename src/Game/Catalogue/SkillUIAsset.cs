using System.Globalization;

namespace Tidehold.Game.Catalogue;

/// <summary>How the interface shows a skill. Lists go by level; index 0 serves before it is learnt.</summary>
public sealed class SkillUIAsset
{
    public required string skillPic;
    public string? skillActivePic;
    public required string skillName;
    public bool isPhysical;
    public bool isMagical;
    public bool isCC;
    public bool isBuff;
    public required IReadOnlyList<string> skillCooldown;
    public required IReadOnlyList<string> skillCost;
    public required IReadOnlyList<string> skillDes;

    public static SkillUIAsset From(SkillEntry entry, string picture)
    {
        var levels = entry.Values.Values.Select(values => values.Length).Append(entry.SkillCost.Length).Max();
        return new SkillUIAsset
        {
            skillPic = picture,
            skillName = entry.SkillName,
            isPhysical = entry.IsPhysical,
            isMagical = entry.IsMagical,
            isCC = entry.IsCC,
            isBuff = entry.IsBuff,
            skillCooldown = ByLevel(entry.SkillCooldown, levels),
            skillCost = ByLevel(entry.SkillCost, levels),
            skillDes = [entry.Line, .. Enumerable.Range(0, levels).Select(level => Describe(entry, level))],
        };
    }

    static string[] ByLevel(string[] texts, int levels) =>
        texts.Length == 0 ? [.. Enumerable.Repeat("", levels + 1)] : [texts[0], .. texts];

    static string Describe(SkillEntry entry, int level)
    {
        var text = entry.Full;
        foreach (var (name, values) in entry.Values)
            text = text.Replace($"{{{name}}}", values[Math.Min(level, values.Length - 1)].ToString("0.##", CultureInfo.InvariantCulture));
        return text;
    }
}
