using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Finds the best quality that holds the frame rate, up to the player's ceiling: it begins in the middle, goes down when most
/// frames are late, and up when hardly one is. A quality that failed is not tried again at that frame rate.
/// </summary>
sealed class QualityChoice
{
    /// <summary>Seconds of frames that are judged together.</summary>
    const float Sample = 1.5f;

    /// <summary>Fewer frames say nothing: one may be long for any reason.</summary>
    const int FewestFrames = 4;

    /// <summary>A frame is late when its work takes this share of its time.</summary>
    const float Late = 1.1f;

    /// <summary>Shares of late frames.</summary>
    const float TooMany = 0.5f, Few = 0.1f;

    Quality found = Quality.Good, best = Quality.Full, ceiling = Quality.Full;
    int frameRate = 60;
    float time;
    int frames, late;

    public Quality Current => found < ceiling ? found : ceiling;

    public void Limit(Quality ceiling, int frameRate)
    {
        if ((ceiling, frameRate) != (this.ceiling, this.frameRate)) (this.ceiling, this.frameRate, best) = (ceiling, frameRate, Quality.Full);
    }

    /// <param name="work">The seconds that a frame of the world took, without its waits.</param>
    public void Add(float work)
    {
        time += MathF.Max(work, 1f / frameRate);
        frames++;
        if (work * frameRate > Late) late++;
        if (time < Sample || frames < FewestFrames) return;
        var share = (float)late / frames;
        (time, frames, late) = (0, 0, 0);
        if (share > TooMany && Current > Quality.Plain) best = found = Current - 1;
        else if (share < Few && found < best && found < ceiling) found++;
    }
}
