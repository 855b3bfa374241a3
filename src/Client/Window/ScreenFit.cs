using Raylib_cs;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Window;

/// <summary>Gives the window its first size and place.</summary>
static class ScreenFit
{
    /// <summary>The rest is for the window's frame and the desktop's bars.</summary>
    const float ShareOfScreen = 0.85f;

    /// <summary>As many times the design's size a processor still draws smoothly in a graphics card's place.</summary>
    const float MostInSoftware = 1.5f;

    public static (int Width, int Height) Place()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var scale = MathF.Min(FrameView.ScaleOf(screen) * ShareOfScreen, Machine.HasGraphicsCard() ? float.MaxValue : MostInSoftware);
        var size = new Vector2(Screens.DesignWidth, Screens.DesignHeight) * scale;
        var corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        return ((int)size.X, (int)size.Y);
    }
}
