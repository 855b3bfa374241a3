using System.Globalization;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Match;

/// <summary>Tells what a skill does while its button is held.</summary>
public sealed class SkillTooltip : View
{
    readonly Text skillNameSkillDes = null!, cooldownSkillDes = null!, costSkillDes = null!, desSkillDes = null!;
    readonly Widget isPhysicalSkillDes = null!, isMagicalSkillDes = null!, isCCSkillDes = null!;

    /// <param name="level">The level that the player reads of; an unlearnt skill is shown as it will be.</param>
    public void Show(SkillUIAsset skill, int level)
    {
        level = Math.Clamp(level, 0, skill.skillDes.Count - 1);
        skillNameSkillDes.Value = string.Create(CultureInfo.InvariantCulture, $"{skill.skillName} Lv.{Math.Max(level, 1)}");
        cooldownSkillDes.Value = skill.skillCooldown[level] + " s";
        costSkillDes.Value = skill.skillCost[level] + " mana";
        desSkillDes.Value = skill.skillDes[level];
        isPhysicalSkillDes.IsShown = skill.isPhysical;
        isMagicalSkillDes.IsShown = skill.isMagical;
        isCCSkillDes.IsShown = skill.isCC;
    }
}
