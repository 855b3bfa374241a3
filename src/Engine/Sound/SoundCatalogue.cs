/*
 * Turns sounds.json into clips, and into cues that tie clips to visual effects. Load makes the
 * music first and the sounds second, resolving kinds and file paths on the way; it reports
 * problems to the content folder and carries on. If the index yields nothing, the catalogue stays
 * empty. Afterwards Find and With are plain lookups, with null for an unknown key and an empty
 * list for an effect without sounds.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Effects;

namespace Tidehold.Engine.Sound;

/// <summary>Every sound and piece of music, by the key under which the game's assets keep it.</summary>
public sealed class SoundCatalogue
{
    const string Folder = "sounds";
    public const string Index = Folder + "/sounds.json";

    /// <summary>
    /// Neutral mixing rules for music, which has no kind in its entry; Load also falls back on them
    /// for a sound whose kind is unknown.
    /// </summary>
    static readonly SoundKind music = new(Others: 1, Most: 1, Dim: 1);

    readonly Dictionary<string, SoundClip> clips = [];
    readonly Dictionary<string, List<SoundCue>> cues = [];

    public IReadOnlyCollection<SoundClip> All => clips.Values;

    public SoundClip? Find(string key) => clips.GetValueOrDefault(key);

    /// <summary>What sounds with a visual effect.</summary>
    public IReadOnlyList<SoundCue> With(string effect) => cues.TryGetValue(effect, out var found) ? found : Array.Empty<SoundCue>();

    /// <summary>Reads content/sounds; whatever is wrong there goes to the folder's errors and is left out.</summary>
    public static SoundCatalogue Load(ContentFolder content, EffectCatalogue effects)
    {
        var catalogue = new SoundCatalogue();
        if (content.Read<SoundFile>(Index) is not { } file) return catalogue;
        foreach (var (name, entry) in file.Music)
            catalogue.clips[name] = new SoundClip(name, Files(content, $"music.{name}", entry.File, variations: 1), entry.Volume, music, isMusic: true, entry.Loops);
        foreach (var (name, entry) in file.Sounds)
        {
            var key = $"sounds.{name}";
            if (!file.Kinds.TryGetValue(entry.Kind, out var kind)) content.Report(Index, $"{key}.kind", $"there is no kind {entry.Kind}");
            // The prefix becomes part of the key, so a sound and a piece of music may share a bare
            // name.
            var clip = new SoundClip($"Sounds/{name}", Files(content, key, entry.File, entry.Variations), entry.Volume, kind ?? music);
            catalogue.clips[clip.Name] = clip;
            foreach (var effect in entry.With ?? [])
            {
                if (!effects.TryFind(effect, out _)) content.Report(Index, $"{key}.with", $"there is no effect {effect}");
                if (!catalogue.cues.TryGetValue(effect, out var list)) catalogue.cues[effect] = list = [];
                // Without times of its own, the sound starts together with the effect, at second
                // 0.
                list.Add(new SoundCue(clip, entry.At ?? [0]));
            }
        }
        return catalogue;
    }

    static string[] Files(ContentFolder content, string key, string file, int variations)
    {
        // A single variation has no number: "hit" gives hit.ogg, while three variations give
        // hit-1.ogg to hit-3.ogg.
        string[] files = variations == 1 ? [$"{file}.ogg"] : [.. Enumerable.Range(1, variations).Select(i => $"{file}-{i}.ogg")];
        foreach (var name in files)
            if (!File.Exists(content.PathOf($"{Folder}/{name}"))) content.Report(Index, $"{key}.file", $"there is no file {name}");
        return [.. files.Select(name => content.PathOf($"{Folder}/{name}"))];
    }
}
