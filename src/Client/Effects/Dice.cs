namespace Tidehold.Client.Effects;

/// <summary>Small randomness that is the same for the same seed and costs nothing to begin anew.</summary>
public struct Dice(int seed)
{
    uint state = (uint)seed * 2654435761 + 1013904223;

    /// <summary>From 0 to 1.</summary>
    public float Share()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (state >> 8) * (1f / (1 << 24));
    }

    /// <summary>From -1 to 1.</summary>
    public float Either() => Share() * 2 - 1;

    /// <summary>Near 1, at most so much away from it.</summary>
    public float Near1(float vary) => 1 + Either() * vary;
}
