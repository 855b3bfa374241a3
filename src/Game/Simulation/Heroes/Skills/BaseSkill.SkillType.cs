namespace Tidehold.Game.Simulation;

public partial class BaseSkill
{
    /// <summary>The slot that a skill fills.</summary>
    public enum SkillType
    {
        Passive,
        Skill1,
        Skill2,
        SkillUltimate,
        Item,
        Spell,
        Other,
    }

    /// <summary>How a player aims the skill.</summary>
    public enum SkillTargetType
    {
        Default,
        SingleTarget,
        AOETarget,
        FreeTransfromTarget,
        NoTarget,
    }
}
