using Raylib_cs;
using RaylibSound = Raylib_cs.Sound;

namespace Tidehold.Client.Sound;

/// <summary>The machine's sound device.</summary>
public sealed class SoundCard : ISoundCard
{
    const int MostVoices = 48;

    /// <summary>A second at the music's rate. Each of a stream's two buffers holds so much, and must outlast the longest frame.</summary>
    const int StreamBuffer = 44_100;

    readonly Dictionary<string, RaylibSound> sounds = [];
    readonly Dictionary<string, Music> music = [];
    readonly Slot[] slots = new Slot[MostVoices];

    SoundCard() { }

    /// <summary>Opens the device; without one, everything stays silent.</summary>
    public static ISoundCard Open()
    {
        AlsaMessages.Silence();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady())
        {
            Raylib.SetAudioStreamBufferSizeDefault(StreamBuffer);
            return new SoundCard();
        }
        Console.Error.WriteLine("No sound device was found: the game plays without sound.");
        return new SilentCard();
    }

    public int Start(string file, bool streams, bool loops, float pitch)
    {
        var free = Array.FindIndex(slots, static slot => !slot.IsTaken);
        if (free < 0) return -1;
        if (streams)
        {
            var stream = Stream(file);
            // When a piece that doesn't loop has been read to its end, Raylib drops what is still in the buffers.
            stream.Looping = true;
            Raylib.StopMusicStream(stream);
            Raylib.PlayMusicStream(stream);
            slots[free] = new Slot(IsTaken: true, Music: stream, IsOnce: !loops);
            return free;
        }
        if (!sounds.TryGetValue(file, out var sound)) sounds[file] = sound = Raylib.LoadSound(file);
        if (!Raylib.IsSoundValid(sound)) return -1;
        var copy = Raylib.LoadSoundAlias(sound);
        Raylib.SetSoundPitch(copy, pitch);
        Raylib.PlaySound(copy);
        slots[free] = new Slot(IsTaken: true, Sound: copy);
        return free;
    }

    public void Set(int voice, float volume, float pan)
    {
        // Raylib counts from 0, right, to 1, left.
        var side = 0.5f - pan / 2;
        if (slots[voice].Music is { } stream)
        {
            Raylib.SetMusicVolume(stream, volume);
            return;
        }
        Raylib.SetSoundVolume(slots[voice].Sound, volume);
        Raylib.SetSoundPan(slots[voice].Sound, side);
    }

    public bool IsPlaying(int voice)
    {
        ref var slot = ref slots[voice];
        if (!slot.IsTaken) return false;
        if (slot.Music is { } stream ? Raylib.IsMusicStreamPlaying(stream) : Raylib.IsSoundPlaying(slot.Sound)) return true;
        Free(ref slot);
        return false;
    }

    public void Stop(int voice)
    {
        ref var slot = ref slots[voice];
        if (!slot.IsTaken) return;
        if (slot.Music is { } stream) Raylib.StopMusicStream(stream);
        else Raylib.StopSound(slot.Sound);
        Free(ref slot);
    }

    public void Update()
    {
        foreach (ref var slot in slots.AsSpan())
        {
            if (slot.Music is not { } stream) continue;
            Raylib.UpdateMusicStream(stream);
            if (!slot.IsOnce) continue;
            var played = Raylib.GetMusicTimePlayed(stream);
            if (played < slot.Played) Raylib.StopMusicStream(stream);
            slot = slot with { Played = played };
        }
    }

    /// <summary>Silences it. The device closes with the process: after a restart of the sound server, closing it would wait for ever.</summary>
    public void Dispose()
    {
        for (var i = 0; i < slots.Length; i++) Stop(i);
    }

    Music Stream(string file)
    {
        if (!music.TryGetValue(file, out var stream)) music[file] = stream = Raylib.LoadMusicStream(file);
        return stream;
    }

    static void Free(ref Slot slot)
    {
        if (slot.Music == null) Raylib.UnloadSoundAlias(slot.Sound);
        slot = default;
    }

    /// <param name="IsOnce">For music that ends.</param>
    /// <param name="Played">Seconds of it that were heard.</param>
    readonly record struct Slot(bool IsTaken, RaylibSound Sound = default, Music? Music = null, bool IsOnce = false, float Played = 0);
}
