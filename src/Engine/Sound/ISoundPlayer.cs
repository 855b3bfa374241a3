namespace Tidehold.Engine.Sound;

/// <summary>Plays sounds for a person who listens.</summary>
public interface ISoundPlayer
{
    void Play(SoundSource source, SoundClip clip);

    void PlayOnce(SoundSource source, SoundClip clip);

    void Stop(SoundSource source);
}
