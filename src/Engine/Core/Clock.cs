namespace Tidehold.Engine;

/// <summary>The peer's time. It moves only when a frame is given its duration.</summary>
public sealed class Clock
{
    /// <summary>Seconds since the peer's start.</summary>
    public double Now { get; private set; }

    /// <summary>Seconds since the frame before.</summary>
    public float Delta { get; private set; }

    /// <summary>The smoothed frame time, for animation.</summary>
    public float SmoothDelta { get; private set; }

    public long Frame { get; private set; }

    internal void Advance(double seconds)
    {
        Now += seconds;
        Delta = (float)seconds;
        SmoothDelta = Frame == 0 ? Delta : SmoothDelta + (Delta - SmoothDelta) * 0.2f;
        Frame++;
    }
}
