namespace Tidehold.Game.Catalogue;

/// <summary>A spell as the selection page shows it; the cooldown is in ticks.</summary>
public sealed record SpellEntry(string SpellName, int Cooldown, string SpellRequirement, string SpellEffect);

/// <summary>The spell that every hero has, those to choose from, and what Furiosment becomes.</summary>
public sealed record SpellFile(SpellEntry Recovery, SpellEntry[] Battle, SpellEntry[] Upgraded);
