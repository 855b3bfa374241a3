using Tidehold.Client.Models;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Gallery;

/// <summary>All that can be looked at alone. Each room of the client adds its own subjects.</summary>
public sealed class Gallery
{
    readonly SortedDictionary<string, GallerySubject> subjects = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The whole gallery. A new kind of subject joins here.</summary>
    public static Gallery Open(ContentFolder content, ModelLibrary models)
    {
        var gallery = new Gallery();
        ModelSubjects.AddTo(gallery, models);
        return gallery;
    }

    public IEnumerable<GallerySubject> Subjects => subjects.Values;

    public void Add(string name, string kind, Action<GalleryStage> setUp)
    {
        if (!subjects.TryAdd(name, new GallerySubject(name, kind, setUp)))
            throw new ArgumentException($"The gallery has two subjects '{name}'.");
    }

    public GallerySubject? Find(string name) => subjects.GetValueOrDefault(name);
}
