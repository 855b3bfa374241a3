namespace Tidehold.Game.Catalogue;

/// <summary>A spell. Its class and its texts (see <see cref="SkillText"/>) read the same <see cref="Values"/>.</summary>
public sealed record SpellEntry(string SpellName, string SpellRequirement, string SpellEffect, Dictionary<string, LevelValues> Values)
{
    public string SpellRequirement { get; } = SkillText.Fill(SpellRequirement, Values);
    public string SpellEffect { get; } = SkillText.Fill(SpellEffect, Values);
}

/// <summary>The spell that every hero has, and those to choose from.</summary>
public sealed record SpellFile(SpellEntry Recovery, SpellEntry[] Battle)
{
    public const string File = "spells.json";
}
