using Tidehold.Engine.Sound;

namespace Tidehold.Client.Sound;

/// <summary>A clip that sounds right now.</summary>
/// <param name="Number">Its voice on the sound card.</param>
/// <param name="Source">Who plays it; an effect's sound has none.</param>
/// <param name="Place">Where it is in the world; null for sounds of the interface.</param>
/// <param name="IsOnce">On top of the source's own clip.</param>
/// <param name="Share">Its volume beside others of its kind.</param>
readonly record struct Voice(int Number, SoundClip Clip, SoundSource? Source, Vector3? Place, bool IsOnce, float Share);
