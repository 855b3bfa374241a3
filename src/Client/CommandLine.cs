/*
 * Takes a command line apart by removal: each read cuts its words out of one shared list, so what
 * is left at the end is what no caller understood. Next looks only at the front and stops at an
 * option there, while Option finds its name anywhere. RefuseRest must therefore come after the
 * other reads.
 */
using Tidehold.Client.Drawing;

namespace Tidehold.Client;

/// <summary>The words after the program's name: a command, its names, and options as <c>--size 1920x1080</c>.</summary>
sealed class CommandLine(IEnumerable<string> words)
{
    readonly List<string> left = [.. words];

    /// <summary>The next word that is no option.</summary>
    public string? Next()
    {
        if (left.Count == 0 || left[0].StartsWith("--")) return null;
        var word = left[0];
        left.RemoveAt(0);
        return word;
    }

    public string? Option(string name)
    {
        // Takes the first match only, so a repeated option stays behind for RefuseRest.
        var at = left.IndexOf($"--{name}");
        if (at < 0) return null;
        if (at + 1 == left.Count) throw new ArgumentException($"--{name} needs a value.");
        var value = left[at + 1];
        left.RemoveRange(at, 2);
        return value;
    }

    public (int Width, int Height) Size(int width, int height)
    {
        if (Option("size") is not { } text) return (width, height);
        // Parsing writes over the default width and height, but a bad part throws: '1920x' never
        // returns 1920 with the default height.
        return text.Split('x') is [var w, var h] && int.TryParse(w, out width) && int.TryParse(h, out height) && width > 0 && height > 0
            ? (width, height)
            : throw new ArgumentException($"--size is written as 1280x720, not '{text}'.");
    }

    public Quality? Quality() => Option("quality") switch
    {
        null => null,
        var text when Enum.TryParse<Quality>(text, ignoreCase: true, out var quality) => quality,
        var text => throw new ArgumentException($"--quality is plain or full, not '{text}'."),
    };

    /// <summary>Whatever nobody asked for is a typing mistake.</summary>
    public void RefuseRest()
    {
        if (left.Count > 0) throw new ArgumentException($"'{left[0]}' is not known here.");
    }
}
