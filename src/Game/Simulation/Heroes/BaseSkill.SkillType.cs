namespace Tidehold.Game.Simulation;

public abstract partial class BaseSkill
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
}
