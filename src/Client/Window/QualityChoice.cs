using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Finds the best quality that holds the frame rate, up to the player's ceiling: it begins in the middle, goes down when a
/// frame's work takes too long, and up when it doesn't. A quality that failed is not tried again at that frame rate.
/// </summary>
sealed class QualityChoice
{
    /// <summary>Seconds of frames that are judged together.</summary>
    const float Sample = 1.5f;

    /// <summary>Longer frames come from loading, and say nothing.</summary>
    const float Pause = 0.25f;

    /// <summary>Work as a share of the time that a frame has.</summary>
    const float TooSlow = 4 / 3f, Smooth = 1.03f;

    Quality found = Quality.Good, best = Quality.Full, ceiling = Quality.Full;
    int frameRate = 60;
    float time, work;
    int frames;

    public Quality Current => found < ceiling ? found : ceiling;

    public void Limit(Quality ceiling, int frameRate)
    {
        if ((ceiling, frameRate) != (this.ceiling, this.frameRate)) (this.ceiling, this.frameRate, best) = (ceiling, frameRate, Quality.Full);
    }

    /// <param name="seconds">What a frame took, without its wait for the frame limit.</param>
    public void Add(float seconds)
    {
        if (seconds > Pause) return;
        time += MathF.Max(seconds, 1f / frameRate);
        work += seconds;
        frames++;
        if (time < Sample) return;
        var load = work / frames * frameRate;
        (time, work, frames) = (0, 0, 0);
        if (load > TooSlow && Current > Quality.Plain) best = found = Current - 1;
        else if (load < Smooth && found < best && found < ceiling) found++;
    }
}
