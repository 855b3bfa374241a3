using Tidehold.Engine;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Sound;

namespace Tidehold.Client.Sound;

/// <summary>
/// Plays all sounds of a peer: chooses variations, lets the important ones through, and turns each to the
/// loudness that its kind, its distance and the settings ask for.
/// </summary>
public sealed class SoundPlayer(Peer peer, ISoundCard card) : ISoundPlayer
{
    const float FullWithin = 8, SilentFrom = 22;

    /// <summary>A clip that starts again within this time is played once.</summary>
    const double AtOnce = 0.05;

    /// <summary>What is left of the music during a fight.</summary>
    const float FightMusic = 0.7f;

    const float WidestPan = 0.4f, PitchSpread = 0.03f;

    readonly SoundStage stage = peer.State<SoundStage>();
    readonly List<Voice> voices = [];
    readonly Dictionary<SoundClip, (double Time, int Variation)> last = [];
    Dice dice = new(seed: 1);
    Vector3 ear, right = Vector3.UnitX;
    float fight = 1, dim = 1;

    public void Play(SoundSource source, SoundClip clip)
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            if (voices[i].Source == source && !voices[i].IsOnce) Stop(i);
        Start(clip, source, PlaceOf(source), isOnce: false, share: 1);
    }

    public void PlayOnce(SoundSource source, SoundClip clip) => Start(clip, source, PlaceOf(source), isOnce: true, share: 1);

    public void PlayAt(SoundClip clip, Vector3 place, bool isMine) => Start(clip, source: null, place, isOnce: true, isMine ? 1 : clip.Kind.Others);

    public void Stop(SoundSource source)
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            if (voices[i].Source == source) Stop(i);
    }

    /// <param name="listener">The point on the ground that the camera follows.</param>
    /// <param name="listenersRight">The direction of the screen's right edge. The red side looks at the map from the other end.</param>
    public void Step(float seconds, Vector3 listener, Vector3 listenersRight)
    {
        (ear, right) = (listener, listenersRight);
        fight = Ease.Towards(fight, peer.Clock.Now < stage.FightsUntil ? FightMusic : 1, seconds * (1 - FightMusic));
        var dimmest = 1f;
        for (var i = voices.Count - 1; i >= 0; i--)
        {
            if (!card.IsPlaying(voices[i].Number)) voices.RemoveAt(i);
            else dimmest = Math.Min(dimmest, voices[i].Clip.Kind.Dim);
        }
        dim = Ease.Towards(dim, dimmest, seconds * 4);
        foreach (var voice in voices) Set(voice);
        card.Update();
    }

    static Vector3? PlaceOf(SoundSource source) => source.IsInWorld ? source.Object.Position : null;

    void Start(SoundClip clip, SoundSource? source, Vector3? place, bool isOnce, float share)
    {
        var now = peer.Clock.Now;
        var (time, variation) = last.GetValueOrDefault(clip, (double.NegativeInfinity, -1));
        if (now - time < AtOnce && !clip.IsMusic) return;
        if (!clip.IsMusic && !MakeRoom(clip, Loudness(clip, source, place, share))) return;
        variation = Next(clip, variation);
        // Hits and shots vary in pitch, or repeats would sound mechanical.
        var pitch = clip.Files.Length > 1 ? dice.Factor(PitchSpread) : 1;
        var number = card.Start(clip.Files[variation], clip.IsMusic, clip.Loops, pitch);
        if (number < 0) return;
        last[clip] = (now, variation);
        var voice = new Voice(number, clip, source, place, isOnce, share);
        voices.Add(voice);
        Set(voice);
    }

    /// <summary>Never the same variation twice in a row.</summary>
    int Next(SoundClip clip, int before)
    {
        var count = clip.Files.Length;
        return before < 0 ? (int)(dice.Roll() * count) : (before + 1 + (int)(dice.Roll() * (count - 1))) % count;
    }

    /// <summary>Whether a sound may join those of its kind; the quietest gives way.</summary>
    bool MakeRoom(SoundClip clip, float loudness)
    {
        if (loudness <= 0) return false;
        var same = 0;
        var quietest = -1;
        var least = loudness;
        for (var i = 0; i < voices.Count; i++)
        {
            if (voices[i].Clip.Kind != clip.Kind) continue;
            same++;
            var other = Loudness(voices[i]);
            if (other > least) continue;
            (quietest, least) = (i, other);
        }
        if (same < clip.Kind.Most) return true;
        if (quietest < 0) return false;
        Stop(quietest);
        return true;
    }

    void Stop(int index)
    {
        card.Stop(voices[index].Number);
        voices.RemoveAt(index);
    }

    void Set(in Voice voice)
    {
        var clip = voice.Clip;
        var volume = Loudness(voice);
        if (clip.IsMusic) volume *= fight;
        // A sound that ducks the others isn't ducked itself.
        if (clip.Kind.Dim > dim) volume *= dim;
        var pan = voice.Place is { } place ? Math.Clamp(Vector3.Dot(place - ear, right) / SilentFrom, -1, 1) * WidestPan : 0;
        card.Set(voice.Number, volume, pan);
    }

    float Loudness(in Voice voice) => Loudness(voice.Clip, voice.Source, voice.Place, voice.Share);

    float Loudness(SoundClip clip, SoundSource? source, Vector3? place, float share)
    {
        // Squared, so that half of a setting feels like half.
        var setting = clip.IsMusic ? stage.MusicVolume : stage.EffectsVolume;
        return clip.Volume * share * (source?.Volume ?? 1) * setting * setting * Nearness(place);
    }

    float Nearness(Vector3? place)
    {
        if (place is not { } at) return 1;
        var distance = (at - ear).OnGround().Length();
        return Math.Clamp((SilentFrom - distance) / (SilentFrom - FullWithin), 0, 1);
    }
}
