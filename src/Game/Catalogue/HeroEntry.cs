using System.Text.Json.Serialization;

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
    BuildEntry[] Builds)
{
    /// <summary>The light behind the hero on its cards.</summary>
    public Color Glow { get; init; } = Color.White;

    [JsonIgnore]
    public string File => $"heroes/{TargetName.ToLowerInvariant()}.json";
}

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

/// <summary>One skill. Its class and its texts (see <see cref="SkillText"/>) read the same <see cref="Values"/>.</summary>
public sealed record SkillEntry(
    string SkillName,
    bool IsPhysical,
    bool IsMagical,
    bool IsCC,
    bool IsBuff,
    string Line,
    string Full,
    Dictionary<string, LevelValues> Values)
{
    /// <summary>The length of its longest list of values.</summary>
    public int CountLevels() => Values.Values.Select(value => value.Count).DefaultIfEmpty(1).Max();
}

/// <summary>A suggested set of items, by their names.</summary>
public sealed record BuildEntry(string BuildName, string Note, string[] Items);
