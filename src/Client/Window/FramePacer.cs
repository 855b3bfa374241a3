using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Holds the window to a frame rate, and tells a frame's work from its waits. Only the swap, and the first touch of the picture after
/// it, wait for the display.
/// </summary>
sealed class FramePacer
{
    int frameRate;
    double began, resumed;
    double work;

    /// <summary>Seconds from the start of the frame before to the start of this one.</summary>
    public float Delta { get; private set; }

    public void Begin()
    {
        Pause();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(GameWindow.Background);
        Resume();
    }

    /// <summary>Shows the frame that was drawn and waits for the next one's turn.</summary>
    /// <returns>Seconds of work in the frame.</returns>
    public float Present(int targetFrameRate)
    {
        if (frameRate != targetFrameRate) Raylib.SetTargetFPS(frameRate = targetFrameRate);
        // Or a graphics card that is behind would show only in the swap.
        OpenGl.Finish();
        Pause();
        Raylib.EndDrawing();
        return Next();
    }

    /// <summary>Ends a frame that nobody sees. It isn't swapped: some systems let the swap of a hidden window wait for seconds.</summary>
    public void Skip(int targetFrameRate)
    {
        Raylib.WaitTime(Math.Max(0, began + 1.0 / targetFrameRate - Raylib.GetTime()));
        Raylib.PollInputEvents();
        Next();
    }

    void Pause() => work += Raylib.GetTime() - resumed;

    void Resume() => resumed = Raylib.GetTime();

    float Next()
    {
        Resume();
        var worked = (float)work;
        (Delta, began, work) = ((float)(resumed - began), resumed, 0);
        return worked;
    }
}
