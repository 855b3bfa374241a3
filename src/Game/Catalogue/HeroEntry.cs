namespace Tidehold.Game.Catalogue;

/// <summary>What a player reads about a hero: one file in content/heroes.</summary>
public sealed record HeroEntry(
    string TargetName,
    string HeroSku,
    AttackType AttackType,
    string Title,
    string TargetDes,
    string Line,
    HeroRole[] Roles,
    int DamagePower,
    int HealthPower,
    int MobilityPower,
    int CcPower,
    int DifficultyPower,
    SkillEntry[] Skills,
    BuildEntry[] Builds);

/// <summary>A hero's task in a team, by which the hero list is filtered.</summary>
public enum HeroRole
{
    Fighter,
    Tank,
    Assassin,
    Support,
    Mage,
    Marksman,
}

/// <summary>
/// One skill. In <see cref="Full"/>, {name} stands for the value of that name at the skill's level.
/// </summary>
public sealed record SkillEntry(
    string SkillName,
    bool IsPhysical,
    bool IsMagical,
    bool IsCC,
    bool IsBuff,
    string[] SkillCooldown,
    string[] SkillCost,
    string Line,
    string Full,
    Dictionary<string, float[]> Values);

/// <summary>A suggested set of items, by their names.</summary>
public sealed record BuildEntry(string BuildName, string Note, string[] Items);
