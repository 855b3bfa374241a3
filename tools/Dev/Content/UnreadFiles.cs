/*
 * Reports the .json and .ogg files under the content root that are neither among the files read so
 * far nor among those of a sound.
 */
using Tidehold.Engine.Content;
using Tidehold.Engine.Sound;

namespace Tidehold.Dev.Content;

/// <summary>Finds data files that no reader asked for, and recordings that no sound names.</summary>
static class UnreadFiles
{
    public static void Check(ContentFolder content, SoundCatalogue sounds)
    {
        // Both sides are made full paths, since one file can be written in several ways.
        HashSet<string> read = [.. content.FilesRead.Select(content.PathOf).Concat(sounds.All.SelectMany(static clip => clip.Files)).Select(Path.GetFullPath)];
        foreach (var file in Directory.EnumerateFiles(content.Root, "*", SearchOption.AllDirectories))
            if (Path.GetExtension(file) is ".json" or ".ogg" && !read.Contains(Path.GetFullPath(file)))
                content.Report(Path.GetRelativePath(content.Root, file), "", "nothing reads this file");
    }
}
