namespace Tidehold.Engine.Sound;

/// <summary>sounds.json as a designer writes it.</summary>
sealed record SoundFile(Dictionary<string, SoundKind> Kinds, Dictionary<string, MusicEntry> Music, Dictionary<string, SoundEntry> Sounds);
