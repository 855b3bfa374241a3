namespace Tidehold.Engine.Effects;

/// <summary>A file of effects as a designer writes it; its unit and paint hold for all of them that name none.</summary>
sealed record EffectGroupEntry(string Unit, string Paint, Dictionary<string, EffectEntry> Effects);
