using Tidehold.Client.Drawing;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Window;

/// <summary>What everything that draws into the frame may need to know of it. One object serves all frames.</summary>
public sealed class FrameView
{
    public WorldCamera Camera { get; } = new();

    /// <summary>The window's inner size in pixels.</summary>
    public Vector2 Size { get; internal set; }

    /// <summary>Pixels for one pixel of the 1280×720 design.</summary>
    public float Scale => ScaleOf(Size);

    /// <summary>Seconds since the window opened, for shader animation.</summary>
    public float Time { get; internal set; }

    /// <summary>Seconds since the frame before.</summary>
    public float Delta { get; internal set; }

    public Quality Quality { get; internal set; }

    /// <summary>Where the camera looks on the ground, as (x, z).</summary>
    public Vector2 Focus { get; internal set; }

    /// <summary>Where the player's own hero is, as (x, z); far off the map while there is none.</summary>
    public Vector2 Hero { get; internal set; } = NoHero;

    /// <summary>How high he is thrown or leaps above the ground.</summary>
    public float HeroLift { get; internal set; }

    internal static Vector2 NoHero => new(-1000);

    /// <summary>The world's pixels for each of the window's, as the player chose.</summary>
    public float WorldScale { get; internal set; } = 1;

    /// <summary>How much colour the world has lost, 0 to 1.</summary>
    public float Grey { get; internal set; }

    public static float ScaleOf(Vector2 windowSize) => MathF.Min(windowSize.X / Screens.DesignWidth, windowSize.Y / Screens.DesignHeight);
}
