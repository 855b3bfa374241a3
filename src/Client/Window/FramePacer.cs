using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Holds the window to a frame rate, and tells a frame's work from its waits. Only the swap, and the first touch of the picture after
/// it, wait for the display.
/// </summary>
sealed class FramePacer
{
    /// <summary>A display that is about as fast as the frame limit sets the pace alone: the two together would skip a frame now and then.</summary>
    const double Close = 0.1;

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
    public float Present(int frameRate)
    {
        Rlgl.DrawRenderBatchActive();
        // Or a graphics card that is behind would show only in the swap.
        OpenGl.Finish();
        Pause();
        Raylib.SwapScreenBuffer();
        return Next(frameRate);
    }

    /// <summary>Ends a frame that nobody sees. It isn't swapped: some systems let the swap of a hidden window wait for seconds.</summary>
    public void Skip(int frameRate) => Next(frameRate);

    void Pause() => work += Raylib.GetTime() - resumed;

    void Resume() => resumed = Raylib.GetTime();

    float Next(int frameRate)
    {
        var (now, turn) = (Raylib.GetTime(), began + 1.0 / frameRate);
        if (turn - now > Close / frameRate)
        {
            Raylib.WaitTime(turn - now);
            now = turn;
        }
        Raylib.PollInputEvents();
        Resume();
        var worked = (float)work;
        (Delta, began, work) = ((float)(now - began), now, 0);
        return worked;
    }
}
