using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>How the window opens.</summary>
/// <param name="Size">The inner size in pixels; null for one that suits the screen, or the design's if hidden.</param>
/// <param name="Splash">A picture file that is shown until the first frame.</param>
public sealed record WindowOptions(
    (int Width, int Height)? Size = null,
    bool Hidden = false,
    Quality? Quality = null,
    string? Splash = null);
