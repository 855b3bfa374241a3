using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Finds the best quality that keeps the game smooth: it begins in the middle, goes down when frames take too long,
/// and up when they don't. A quality that failed is not tried again.
/// </summary>
sealed class QualityChoice
{
    /// <summary>Seconds of frames that are judged together.</summary>
    const float Sample = 1.5f;

    /// <summary>Longer pauses come from loading, and say nothing.</summary>
    const float Pause = 0.25f;

    const float TooSlow = 1 / 45f, Smooth = 1 / 58f;

    Quality best = Quality.Full;
    float time;
    int frames;

    public Quality Current { get; private set; } = Quality.Good;

    public void Add(float seconds)
    {
        if (seconds > Pause) return;
        time += seconds;
        frames++;
        if (time < Sample) return;
        var average = time / frames;
        (time, frames) = (0, 0);
        if (average > TooSlow && Current > Quality.Plain) best = --Current;
        else if (average < Smooth && Current < best) Current++;
    }
}
