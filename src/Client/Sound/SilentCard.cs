/*
 * Answers each start with -1, as if no voice were free, so SoundPlayer keeps no voice and the
 * other methods can be empty.
 */
namespace Tidehold.Client.Sound;

/// <summary>For a machine without a sound device.</summary>
public sealed class SilentCard : ISoundCard
{
    public int Start(string file, bool streams, bool loops, float pitch) => -1;

    public void Set(int voice, float volume, float pan) { }

    public bool IsPlaying(int voice) => false;

    public void Stop(int voice) { }

    public void Update() { }

    public void Dispose() { }
}
