using Tidehold.Client.Drawing;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Window;

/// <summary>How the window opens.</summary>
/// <param name="Splash">A picture file that is shown until the first frame.</param>
public sealed record WindowOptions(
    int Width = Screens.DesignWidth,
    int Height = Screens.DesignHeight,
    bool Hidden = false,
    Quality? Quality = null,
    string? Splash = null);
