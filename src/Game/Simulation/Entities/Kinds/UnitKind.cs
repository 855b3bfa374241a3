using System.Text.Json.Serialization;

namespace Tidehold.Game.Simulation;

/// <summary>A kind of unit: one file in content/units. Its README tells what the numbers do.</summary>
public sealed record UnitKind(
    string Name,
    string Model,
    string Tag,
    float BodyRadius,
    AttackType AttackType,
    AttackDamageType AttackDamageType,
    float ExpOnKilled,
    int GoldOnKilled,
    int GoldPerLevel,
    Dictionary<StatsType, float> Stats,
    Dictionary<StatsType, float> StatsUpOnLevelUp)
{
    /// <summary>The room that it needs to be seen whole, where that is more than the body that skills hit.</summary>
    public float Spacing { get => MathF.Max(field, BodyRadius); init; }

    /// <summary>Within which it notices foes. Towers have none: theirs is their attack range.</summary>
    public float? DetectionDistance { get; init; }

    /// <summary>The index of its last attack animation.</summary>
    public int MaxAttackIndex { get; init; }

    /// <summary>Ticks for which its heavy blow throws others into the air.</summary>
    public int KnockUpDuration { get; init; }

    /// <summary>Its projectiles by the name of the field that takes them; <see cref="LivingEntity.attackEntityPrefab"/> is the normal attack's.</summary>
    public Dictionary<string, ShotKind> Shots { get; init; } = [];

    public Dictionary<string, BlowKind> Blows { get; init; } = [];

    /// <summary>The effect where its normal attack strikes.</summary>
    public string? Hit { get; init; }

    /// <summary>What it sounds like, by action.</summary>
    public Dictionary<string, string> Sounds { get; init; } = [];

    /// <summary>The effects of its swings, in turn.</summary>
    public string[] Swings { get; init; } = [];

    /// <summary>The same while a skill empowers its attack.</summary>
    public string[] EmpoweredSwings { get; init; } = [];

    /// <summary>What a hero's actions show.</summary>
    public ActionEffect[] Effects { get; init; } = [];

    /// <summary><see cref="Sounds"/> by the keys of the assets.</summary>
    [JsonIgnore]
    public IReadOnlyDictionary<string, string> SoundKeys => field ??= Sounds.ToDictionary(entry => entry.Key, entry => "Sounds/" + entry.Value);

    [JsonIgnore]
    public BasicStatDatabase DataBase => field ??= new BasicStatDatabase(Name, new BasicStats(Stats));

    [JsonIgnore]
    public BasicStatDatabase? GrowthDataBase => field ??= StatsUpOnLevelUp.Count > 0 ? new BasicStatDatabase(Name, new BasicStats(StatsUpOnLevelUp)) : null;
}
