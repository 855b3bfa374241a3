using Tidehold.Engine.Sound;
using Tidehold.Game.Backend.Assets;

namespace Tidehold.Game.Ui;

/// <summary>The client's one audio service: music that fades over, sounds of the interface, and sources for the world.</summary>
public sealed class SoundManager : Component
{
    const string SoundFolder = "Sounds/";

    /// <summary>The <see cref="fadeSoundSpeed"/> of a cut: fast, but without a click.</summary>
    const float CutSpeed = 10;

    SoundClip? nextMusic;
    bool cuts;
    Routine? fade;

    public static SoundManager? instance => Peer.Current.Find<SoundManager>();

    /// <summary>One source for each <see cref="TrackType"/>.</summary>
    public List<SoundSource> tracks { get; } = [];

    /// <summary>How much the music's volume changes in a second of fading.</summary>
    public float fadeSoundSpeed { get; set; } = 0.75f;

    /// <summary>The manager with its tracks.</summary>
    /// <param name="music">What the music track holds at first.</param>
    /// <param name="click">What a press sounds like.</param>
    public static Template Template(SoundClip? music, SoundClip? click) => new(nameof(SoundManager), made =>
    {
        var manager = made.Add<SoundManager>();
        foreach (var track in Enum.GetValues<TrackType>())
            made.AddChild(track.ToString(), child => manager.tracks.Add(child.Add(new SoundSource
            {
                Clip = track switch { TrackType.BGM => music, TrackType.Click => click, _ => null },
            })));
    });

    /// <summary>Plays a sound once, on top of whatever the track plays.</summary>
    public void PlaySound(TrackType track, string name)
    {
        if (Clip(SoundFolder + name) is { } clip) Track(track)?.PlayOnce(clip);
    }

    /// <summary>Fades the music out and another piece in. If several are asked for on the way, the newest plays.</summary>
    public void ChangeBGMSound(string name) => Change(name, cut: false);

    /// <summary>Starts a piece at once and in full, because it belongs to what just happened.</summary>
    public void CutToBGMSound(string name) => Change(name, cut: true);

    public void StopSoundImmediately(TrackType track) => Track(track)?.Stop();

    public void PlayTrackSound(TrackType track) => Track(track)?.Play();

    public void PlayClickSound() => PlayTrackSound(TrackType.Click);

    /// <summary>A source for a sound in the world. The caller places and removes it.</summary>
    public SceneObject CreateAudioSource(SoundClip clip, bool playOnCreation) =>
        Peer.Scenes.Active.Create("AudioSource", made =>
            made.Add(new SoundSource { Clip = clip, PlaysOnCreation = playOnCreation, IsInWorld = true }));

    /// <inheritdoc cref="CreateAudioSource(SoundClip, bool)"/>
    /// <returns>Null if there is no such sound.</returns>
    public SceneObject? CreateAudioSource(string name, bool playOnCreation) =>
        Clip(SoundFolder + name) is { } clip ? CreateAudioSource(clip, playOnCreation) : null;

    protected override void OnCreated()
    {
        if (Peer.Claim(this)) Object.KeepAcrossScenes();
        else Object.Remove();
    }

    static SoundClip? Clip(string key) => AssetManager.instance?.GetSoundAudioClip(key);

    SoundSource? Track(TrackType track) => tracks.ElementAtOrDefault((int)track);

    void Change(string name, bool cut)
    {
        if (Clip(name) is not { } clip || Track(TrackType.BGM) is not { } track) return;
        (nextMusic, cuts) = (clip, cut);
        if (fade is null or { HasEnded: true }) fade = Run(FadeTrack(track));
    }

    IEnumerator<Wait> FadeTrack(SoundSource track)
    {
        var full = track.Volume;
        while (nextMusic != null)
        {
            while ((track.Volume -= Peer.Clock.Delta * (cuts ? CutSpeed : fadeSoundSpeed)) > 0) yield return Wait.NextFrame;
            track.Volume = cuts ? full : 0;
            track.Clip = nextMusic;
            nextMusic = null;
            track.Play();
            while (nextMusic == null && track.Volume < full)
            {
                track.Volume = Math.Min(full, track.Volume + Peer.Clock.Delta * fadeSoundSpeed);
                yield return Wait.NextFrame;
            }
        }
        track.Volume = full;
    }
}
