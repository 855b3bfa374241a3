/*
 * Checks which sounds SoundPlayer starts, how loud and from which side, without a real sound
 * device. Card stands in for the device and records each voice in the order of its start, so tests
 * read volumes by index. Time moves only through Wait, which advances the peer's clock and then
 * steps the player.
 */
using Tidehold.Client.Sound;
using Tidehold.Engine.Sound;

namespace Tidehold.Client.Tests.Sound;

public sealed class SoundPlayerTests : IDisposable
{
    /// <summary>
    /// At most two of this kind play at once, and other players' sounds have half the volume; a
    /// banner plays alone and halves the rest.
    /// </summary>
    static readonly SoundKind hit = new(Others: 0.5f, Most: 2, Dim: 1);
    static readonly SoundKind banner = new(Others: 1, Most: 1, Dim: 0.5f);

    readonly TestPeer test = new();
    readonly Card card = new();
    readonly SoundPlayer player;

    public SoundPlayerTests() => player = new SoundPlayer(peer, card);

    public void Dispose() => test.Dispose();

    Peer peer => test.Peer;

    /// <summary>Remembers what it was told; a voice plays until a test ends it.</summary>
    sealed class Card : ISoundCard
    {
        public List<(string File, float Volume, float Pan, bool Plays)> Voices { get; } = [];

        public IEnumerable<string> Playing => Voices.Where(v => v.Plays).Select(v => v.File);

        public int Start(string file, bool streams, bool loops, float pitch)
        {
            // A voice's number is its index in this list, so entries are marked as ended and never
            // removed.
            Voices.Add((file, 0, 0, true));
            return Voices.Count - 1;
        }

        public void Set(int voice, float volume, float pan) => Voices[voice] = Voices[voice] with { Volume = volume, Pan = pan };
        public bool IsPlaying(int voice) => Voices[voice].Plays;
        public void Stop(int voice) => Voices[voice] = Voices[voice] with { Plays = false };
        public void Update() { }
        public void Dispose() { }
    }

    static SoundClip Clip(string name, SoundKind kind, int variations = 1, float volume = 1) =>
        new(name, [.. Enumerable.Range(1, variations).Select(i => $"{name}-{i}")], volume, kind);

    void Wait(double seconds)
    {
        peer.Frame(seconds);
        player.Step((float)seconds, listener: Vector3.Zero, listenersRight: Vector3.UnitX);
    }

    [Fact]
    public void No_variation_follows_itself_and_two_at_once_are_one()
    {
        var clip = Clip("claw", new SoundKind(1, 100, 1), variations: 3);
        // Each round asks twice within the same moment, so 60 calls make 30 voices. The limit of
        // 100 keeps any from giving way.
        for (var i = 0; i < 30; i++)
        {
            player.PlayAt(clip, Vector3.Zero, isMine: true);
            player.PlayAt(clip, Vector3.Zero, isMine: true);
            Wait(0.1);
        }
        Assert.Equal(30, card.Voices.Count);
        Assert.All(card.Voices.Zip(card.Voices.Skip(1)), pair => Assert.NotEqual(pair.First.File, pair.Second.File));
    }

    [Fact]
    public void Far_sounds_are_soft_and_come_from_their_side()
    {
        player.PlayAt(Clip("near", hit), new Vector3(0, 0, 6), isMine: true);
        player.PlayAt(Clip("right", hit), new Vector3(15, 0, 0), isMine: true);
        player.PlayAt(Clip("beyond", hit), new Vector3(0, 0, 30), isMine: true);
        // At a distance of 6 a sound still has full volume, at 15 half of it, and at 30 it isn't
        // started at all.
        Assert.Equal(["near-1", "right-1"], card.Playing);
        Assert.Equal((1, 0), (card.Voices[0].Volume, card.Voices[0].Pan));
        Assert.Equal(0.5f, card.Voices[1].Volume);
        Assert.True(card.Voices[1].Pan > 0);
    }

    [Fact]
    public void For_the_red_side_the_east_is_on_the_left()
    {
        // The listener's right points west here, so the same place in the east has to get a
        // negative pan.
        player.Step(0.1f, listener: Vector3.Zero, listenersRight: -Vector3.UnitX);

        player.PlayAt(Clip("east", hit), new Vector3(15, 0, 0), isMine: true);

        Assert.True(card.Voices[0].Pan < 0);
    }

    [Fact]
    public void The_quietest_of_a_kind_gives_way()
    {
        player.PlayAt(Clip("theirs", hit), Vector3.Zero, isMine: false);
        player.PlayAt(Clip("mine", hit), Vector3.Zero, isMine: true);
        player.PlayAt(Clip("also mine", hit), Vector3.Zero, isMine: true);
        // The other player's sound has volume 0.5 and the first of mine 1, so the third ends the
        // other player's.
        Assert.Equal(["mine-1", "also mine-1"], card.Playing);

        // Now the newcomer is the quietest, as it is far away, so it gives way itself and both
        // others play on.
        player.PlayAt(Clip("far", hit), new Vector3(20, 0, 0), isMine: true);
        Assert.Equal(["mine-1", "also mine-1"], card.Playing);
    }

    [Fact]
    public void A_banner_dims_everything_else_and_a_fight_the_music()
    {
        var source = peer.Run(() => peer.Scenes.Active.Create("music", made => made.Add<SoundSource>()).Get<SoundSource>()!);
        player.Play(source, new SoundClip("tide", ["tide"], 1, new SoundKind(1, 1, 1), isMusic: true, loops: true));
        peer.State<SoundStage>().FightsUntil = peer.Clock.Now + 60;
        // The volume glides, so 3 seconds pass before the fight's 0.7 is measured; the banner then
        // halves that to 0.35 within half a second.
        for (var i = 0; i < 30; i++) Wait(0.1);
        Assert.Equal(0.7f, card.Voices[0].Volume, 0.001f);

        player.PlayAt(Clip("victory", banner), Vector3.Zero, isMine: true);
        for (var i = 0; i < 5; i++) Wait(0.1);
        Assert.Equal(0.35f, card.Voices[0].Volume, 0.001f);
        Assert.Equal(1, card.Voices[1].Volume);
    }

    [Fact]
    public void The_settings_reach_what_already_plays()
    {
        player.PlayAt(Clip("mine", hit), Vector3.Zero, isMine: true);
        peer.State<SoundStage>().EffectsVolume = 0.5f;
        Wait(0.1);
        // Half the setting gives a quarter of the volume, and it reaches the voice with the next
        // step, not only new sounds.
        Assert.Equal(0.25f, card.Voices[0].Volume);
    }

    [Fact]
    public void A_track_plays_one_clip_of_its_own_and_others_on_top()
    {
        var source = peer.Run(() => peer.Scenes.Active.Create("track", made => made.Add<SoundSource>()).Get<SoundSource>()!);
        player.Play(source, Clip("first", hit));
        player.PlayOnce(source, Clip("on top", banner));
        player.Play(source, Clip("second", hit));
        // The second Play ends the first clip, but not the one from PlayOnce; Stop below ends
        // both.
        Assert.Equal(["on top-1", "second-1"], card.Playing);

        player.Stop(source);
        Assert.Empty(card.Playing);
    }
}
