using Tidehold.Engine.Content;

namespace Tidehold.Engine.Widgets;

/// <summary>
/// The pictures of <c>content/pictures</c>, each known by its file's name without the ending. What the window
/// paints itself, as a hero's face, is named with its painter: "face:Tazia".
/// </summary>
public sealed class PictureKeys
{
    readonly Dictionary<string, string> files = [];

    public PictureKeys(ContentFolder content)
    {
        foreach (var folder in (string[])["pictures", "pictures/icons"])
            foreach (var file in content.Files(folder, "*.*"))
                if (Path.GetExtension(file) is ".svg" or ".png" or ".jpg" && !files.TryAdd(Path.GetFileNameWithoutExtension(file), file))
                    content.Report(file, "", $"a picture of this name is already in {files[Path.GetFileNameWithoutExtension(file)]}");
    }

    public IReadOnlyDictionary<string, string> Files => files;

    public bool Has(string key) => files.ContainsKey(key) || key.Contains(':');
}
