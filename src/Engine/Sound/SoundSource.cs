namespace Tidehold.Engine.Sound;

/// <summary>
/// Something that sounds: a track of the interface, or a thing in the world, heard from where it stands.
/// Without a window it is silent.
/// </summary>
public sealed class SoundSource : Component
{
    /// <summary>What <see cref="Play"/> starts.</summary>
    public SoundClip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    public bool PlaysOnCreation { get; set; }

    /// <summary>Heard from its place, softer with distance.</summary>
    public bool IsInWorld { get; set; }

    /// <summary>Starts the clip from its beginning.</summary>
    public void Play()
    {
        if (Clip != null) Player?.Play(this, Clip);
    }

    /// <summary>Plays a clip once on top of whatever sounds.</summary>
    public void PlayOnce(SoundClip clip) => Player?.PlayOnce(this, clip);

    /// <summary>Silences the clip and all that plays on top of it, at once.</summary>
    public void Stop() => Player?.Stop(this);

    ISoundPlayer? Player => Peer.State<SoundStage>().Player;

    protected override void OnCreated()
    {
        if (PlaysOnCreation) Play();
    }

    protected override void OnDestroyed() => Stop();
}
