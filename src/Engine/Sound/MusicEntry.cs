/*
 * Describes one piece of music in sounds.json, which SoundCatalogue.Load turns into a clip.
 */
namespace Tidehold.Engine.Sound;

sealed record MusicEntry(string File, float Volume, bool Loops);
