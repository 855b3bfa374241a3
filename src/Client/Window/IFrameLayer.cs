namespace Tidehold.Client.Window;

/// <summary>Something that draws into each frame beside the units and the ground: effects, widgets.</summary>
public interface IFrameLayer
{
    /// <summary>Moves on by the frame's time, once the figures stand where they will be seen.</summary>
    void Step(FrameView view) { }

    /// <summary>Flat on the ground, under the units: signs, lights.</summary>
    void DrawOnGround(FrameView view) { }

    /// <summary>In the world, over the units: sprites, trails, beams.</summary>
    void DrawInWorld(FrameView view) { }

    /// <summary>Last, in screen pixels from the upper left: widgets.</summary>
    void DrawOnScreen(FrameView view) { }
}
