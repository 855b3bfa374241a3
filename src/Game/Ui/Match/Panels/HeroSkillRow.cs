using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>A skill or the passive in the hero's panel.</summary>
public sealed class HeroSkillRow : View
{
    readonly Image skillPic = null!;
    readonly Text skillName = null!, skillCooldown = null!, skillCost = null!, skillDes = null!;

    /// <param name="level">0 for a skill that isn't learnt yet.</param>
    public void Show(SkillUIAsset skill, int level)
    {
        var index = Math.Clamp(level, 0, skill.skillDes.Count - 1);
        skillPic.Picture = skill.skillPic;
        skillPic.Saturation = level > 0 ? 1 : 0.2f;
        skillName.Value = level > 0 ? $"{skill.skillName} Lv.{level}" : skill.skillName;
        Write(skillCooldown, skill.skillCooldown[index], " s");
        Write(skillCost, skill.skillCost[index], " mana");
        skillDes.Value = skill.skillDes[index];
    }

    /// <summary>A passive has neither cooldown nor cost: their signs go too.</summary>
    static void Write(Text text, string amount, string unit)
    {
        text.Parent!.IsShown = amount.Length > 0;
        text.Value = amount + unit;
    }
}
