/*
 * Describes one sound in sounds.json, with defaults for what designers omit.
 */
namespace Tidehold.Engine.Sound;

sealed record SoundEntry(string File, float Volume, string Kind, int Variations = 1, string[]? With = null, float[]? At = null, string? When = null);
