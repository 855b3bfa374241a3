/*
 * Turns a skill's entry into texts that are ready to show. From works out the number of levels and
 * builds three lists, each one longer than that number, so that index n belongs to level n.
 */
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
        // At least 1, even for a skill without values. A shorter list of values repeats its last
        // one up to this level.
        var levels = entry.CountLevels();
        return new SkillUIAsset
        {
            skillPic = picture,
            skillName = entry.SkillName,
            isPhysical = entry.IsPhysical,
            isMagical = entry.IsMagical,
            isCC = entry.IsCC,
            isBuff = entry.IsBuff,
            skillCooldown = ByLevel(nameof(BaseSkill.cooldown), ":s"),
            skillCost = ByLevel(nameof(BaseSkill.manaUse), ""),
            skillDes = [entry.Line, .. Enumerable.Range(0, levels).Select(level => SkillText.Fill(entry.Full, entry.Values, level))],
        };

        // With three levels it reads value indexes 0, 0, 1, 2, so an unlearnt skill shows the
        // numbers of level 1. A missing value gives empty texts instead of a bare placeholder.
        string[] ByLevel(string name, string format) =>
        [
            .. Enumerable.Range(0, levels + 1).Select(level =>
                entry.Values.ContainsKey(name) ? SkillText.Fill($"{{{name}{format}}}", entry.Values, Math.Max(level - 1, 0)) : ""),
        ];
    }
}
