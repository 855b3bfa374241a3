namespace Tidehold.Engine.Sound;

/// <summary>Plays sounds on an audio device.</summary>
public interface ISoundPlayer
{
    void Play(SoundSource source, SoundClip clip);

    void PlayOnce(SoundSource source, SoundClip clip);

    /// <summary>Plays something that happens in the world.</summary>
    /// <param name="isMine">From the player's own hero; others are softer.</param>
    void PlayAt(SoundClip clip, Vector3 place, bool isMine);

    void Stop(SoundSource source);
}
