using Tidehold.Client.Models;
using Tidehold.Engine.Effects;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation.Maps;

namespace Tidehold.Dev.Gallery;

/// <summary>All that can be looked at alone. Each room of the client adds its own subjects.</summary>
public sealed class Gallery
{
    readonly SortedDictionary<string, GallerySubject> subjects = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The whole gallery. A new kind of subject joins here.</summary>
    public static Gallery Open(ModelLibrary models, EffectCatalogue effects, ScreenStore screens, BattleMap map)
    {
        var gallery = new Gallery();
        ModelSubjects.AddTo(gallery, models);
        EffectSubjects.AddTo(gallery, effects);
        AimSubjects.AddTo(gallery);
        ScreenSubjects.AddTo(gallery, screens);
        MapSubjects.AddTo(gallery, map, effects);
        return gallery;
    }

    public IEnumerable<GallerySubject> Subjects => subjects.Values;

    public void Add(string name, string kind, Action<GalleryStage> setUp)
    {
        if (!subjects.TryAdd(name, new GallerySubject(name, kind, setUp)))
            throw new ArgumentException($"The gallery has two subjects '{name}'.");
    }

    /// <summary>The subject of a name, all subjects of a kind, or those of several names between commas.</summary>
    public IReadOnlyList<GallerySubject> Find(string name) =>
        subjects.TryGetValue(name, out var subject) ? [subject]
        : name.Contains(',') ? [.. name.Split(',', StringSplitOptions.TrimEntries).SelectMany(Find)]
        : [.. subjects.Values.Where(s => s.Kind.Equals(name, StringComparison.OrdinalIgnoreCase))];
}
