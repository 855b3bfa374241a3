/*
 * Checks how SoundManager changes music, looks up sounds and guards its single instance, without
 * playing anything. The constructor puts a Listener in place of the peer's sound player and builds
 * the manager over a handful of empty clips. Tests ask for sounds inside peer.Run, let frames of
 * 0.1 s pass, then compare the Listener's notes and the music track's volume. The notes gather
 * from the constructor on, so their order and number count as much as their words.
 */
using Tidehold.Engine.Sound;
using Tidehold.Game.Backend.Assets;
using Tidehold.Game.Ui;

namespace Tidehold.Game.Tests.Ui;

public sealed class SoundManagerTests : IDisposable
{
    const float Frame = 0.1f;

    readonly TestPeer test = new();
    readonly Listener listener = new();
    readonly SoundManager sounds;

    public SoundManagerTests()
    {
        // Set before the manager exists, so that whatever it plays while starting is noted too.
        peer.State<SoundStage>().Player = listener;
        // Music keys stand bare while the other sounds carry "Sounds/". The lookup test depends on
        // that difference.
        string[] keys = ["calm", "storm", "feast", "Sounds/bell", "Sounds/click"];
        var delivery = new LocalAssets();
        foreach (var key in keys) delivery.Add(key, new SoundClip(key, [], 1, new SoundKind(1, 1, 1)));
        sounds = peer.Run(() =>
        {
            var assets = peer.Scenes.Active.Create("assets", made => made.Add(new AssetManager(delivery, new AssetLists { csvSounds = string.Join(',', keys) }))).Get<AssetManager>()!;
            return peer.Scenes.Active.Create(SoundManager.Template(assets.GetSoundAudioClip("calm"), assets.GetSoundAudioClip("Sounds/click"))).Get<SoundManager>()!;
        });
    }

    public void Dispose() => test.Dispose();

    Peer peer => test.Peer;

    sealed class Listener : ISoundPlayer
    {
        public List<string> Heard { get; } = [];
        public void Play(SoundSource source, SoundClip clip) => Heard.Add($"{source.Object.Name}: {clip}");
        public void PlayOnce(SoundSource source, SoundClip clip) => Heard.Add($"{source.Object.Name} over: {clip}");
        public void PlayAt(SoundClip clip, Vector3 place, bool isMine) => Heard.Add($"{place}: {clip}");
        public void Stop(SoundSource source) => Heard.Add($"{source.Object.Name} silent");
    }

    void Change(params string[] names)
    {
        // No frame passes between two names, so Change("storm", "calm") asks for both at the same
        // moment.
        foreach (var name in names) peer.Run(() => sounds.ChangeBGMSound(name));
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) peer.Frame(Frame);
    }

    /// <summary>
    /// The enum's value is the index, so the order of the tracks has to follow TrackType.
    /// </summary>
    SoundSource Music => sounds.tracks[(int)TrackType.BGM];

    [Fact]
    public void Music_fades_out_before_the_next_piece_fades_in()
    {
        Change("storm");
        // After 1 s the volume is down from 1 to 0.25. At that pace silence comes at about 1.33 s,
        // so 10 frames are too few for the change and 14 are enough; another 14 bring the new
        // piece up to 1.
        Frames(10);
        Assert.Equal(0.25f, Music.Volume, 0.01);
        Assert.Empty(listener.Heard);

        Frames(4);
        Assert.Equal(["BGM: storm"], listener.Heard);

        Frames(14);
        Assert.Equal(1, Music.Volume);
    }

    [Fact]
    public void The_newest_piece_wins_whenever_it_is_asked_for()
    {
        Change("storm", "calm");
        // At 1.5 s "calm" has begun but is still fading in, so the request for "feast" arrives in
        // the middle of a fade.
        Frames(15);
        Assert.Equal(["BGM: calm"], listener.Heard);

        Change("feast");
        Frames(40);
        Assert.Equal(["BGM: calm", "BGM: feast"], listener.Heard);
        Assert.Equal(1, Music.Volume);
    }

    [Fact]
    public void A_cut_starts_in_full_even_while_another_piece_fades()
    {
        Change("storm");
        Frames(5);
        peer.Run(() => sounds.CutToBGMSound("feast"));
        // Far too short for a fade out and in. "storm" must not turn up in the notes either, so
        // the cut also drops the piece that was waiting.
        Frames(2);
        Assert.Equal(["BGM: feast"], listener.Heard);
        Assert.Equal(1, Music.Volume);
    }

    [Fact]
    public void A_silent_track_takes_the_new_piece_and_stays_silent()
    {
        Music.Volume = 0;
        Change("storm");
        // A track at volume 0 has nothing to fade out, so the clip changes within 0.2 s instead of
        // after 1.33 s.
        Frames(2);
        Assert.Equal("storm", Music.Clip!.Name);
        Assert.Equal(0, Music.Volume);
    }

    [Fact]
    public void Names_are_looked_up_under_Sounds_and_unknown_ones_are_silent() => peer.Run(() =>
    {
        sounds.PlaySound(TrackType.Custom1, "bell");
        // Leaves no note: the list below holds one "Custom1 over", from the bare name. A name that
        // already has the prefix isn't found.
        sounds.PlaySound(TrackType.Custom1, "Sounds/bell");
        sounds.PlayClickSound();
        Assert.Null(sounds.CreateAudioSource("gong", true));
        Assert.Equal("bell", sounds.CreateAudioSource("bell", true)!.Get<SoundSource>()!.Clip!.Name["Sounds/".Length..]);
        Assert.Equal(["Custom1 over: Sounds/bell", "Click: Sounds/click", "AudioSource: Sounds/bell"], listener.Heard);
    });

    [Fact]
    public void A_second_manager_leaves_the_first_in_charge() => peer.Run(() =>
    {
        var second = peer.Scenes.Active.Create(SoundManager.Template(null, null));
        // The removal has to be done by the time Create returns, as no frame passes here.
        Assert.True(second.IsRemoved);
        Assert.Same(sounds, SoundManager.instance);
    });
}
