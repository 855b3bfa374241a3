/*
 * Turns the command line's size and quality options into values: null when an option is absent,
 * and an ArgumentException that shows the right form when its text can't be read.
 */
using Tidehold.Client.Drawing;
using Tidehold.Engine;

namespace Tidehold.Client.Window;

/// <summary>How a start option asks for the picture's size and quality.</summary>
static class PictureOptions
{
    public static (int Width, int Height)? Size(this CommandLine arguments)
    {
        if (arguments.Option("size") is not { } text) return null;
        // Needs exactly two positive whole numbers around a small x: "1280x720" gives (1280, 720),
        // while "1280", "0x720" and "1280X720" throw.
        return text.Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width > 0 && height > 0
            ? (width, height)
            : throw new ArgumentException($"--size is written as 1280x720, not '{text}'.");
    }

    public static Quality? Quality(this CommandLine arguments) => arguments.Option("quality") switch
    {
        null => null,
        var text when Enum.TryParse<Quality>(text, ignoreCase: true, out var quality) => quality,
        var text => throw new ArgumentException($"--quality is plain, good or full, not '{text}'."),
    };
}
