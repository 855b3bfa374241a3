using Raylib_cs;

namespace Tidehold.Client.Window;

/// <summary>Holds the window to a frame rate, and tells a frame's work from its wait.</summary>
sealed class FramePacer
{
    /// <summary>A frame this much longer than its time has not waited.</summary>
    const float Late = 1.05f;

    int frameRate;
    double began;

    /// <summary>Shows the frame that was drawn and waits for the next one's turn.</summary>
    /// <returns>Seconds of work in the frame.</returns>
    public float Present(int targetFrameRate)
    {
        if (frameRate != targetFrameRate) Raylib.SetTargetFPS(frameRate = targetFrameRate);
        var drawn = Raylib.GetTime() - began;
        Raylib.EndDrawing();
        var whole = Raylib.GetTime() - began;
        began += whole;
        // A graphics card that is behind shows only here: the swap blocks until it has caught up.
        return (float)(whole * frameRate > Late ? whole : drawn);
    }
}
