using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>How the window opens.</summary>
/// <param name="Splash">A picture file that is shown until the first frame.</param>
public sealed record WindowOptions(
    int Width = 1280,
    int Height = 720,
    bool Hidden = false,
    Quality? Quality = null,
    string? Splash = null);
