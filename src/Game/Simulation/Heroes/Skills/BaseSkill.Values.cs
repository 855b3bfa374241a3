using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Simulation;

/// <summary>The skill's numbers, which come from content.</summary>
public partial class BaseSkill
{
    public const int MaxSkillLevel = 6, MaxUltimateLevel = 3;

    /// <summary>A passive grows in tiers, each of so many hero levels.</summary>
    public const int PassiveTiers = 5, LevelsPerTier = 3;

    Dictionary<string, LevelValues> values = [];

    /// <summary>Makes a skill of a class, with the values of its first level.</summary>
    public static BaseSkill Create(Type type, HeroBase owner, string name, Dictionary<string, LevelValues> values)
    {
        var skill = (BaseSkill)Activator.CreateInstance(type, owner)!;
        (skill.skillName, skill.values) = (name, values);
        SkillValues.Apply(skill, values, level: 0);
        if (!IsClient) skill.Install();
        return skill;
    }

    /// <summary>How many entries the lists of values have for a slot.</summary>
    public static int LevelsOf(SkillType type) => type switch
    {
        SkillType.Passive => PassiveTiers,
        SkillType.Skill1 or SkillType.Skill2 => MaxSkillLevel,
        SkillType.SkillUltimate => MaxUltimateLevel,
        _ => 1,
    };

    /// <summary>Takes the values of a level: the skill's own, for a passive the hero's. A level out of range changes nothing.</summary>
    public virtual void SetSkillIntensity(int level)
    {
        if (level < 1) return;
        var index = skillType == SkillType.Passive ? Math.Min((level - 1) / LevelsPerTier, PassiveTiers - 1) : level - 1;
        if (index < LevelsOf(skillType)) SkillValues.Apply(this, values, index);
    }

    /// <summary>Server: once, when the values are there. The place to subscribe to the hero and to add lasting buffs.</summary>
    protected virtual void Install() { }
}
