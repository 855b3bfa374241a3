namespace Tidehold.Client.Effects;

/// <summary>A small seeded random generator that is free to create.</summary>
public struct EffectDice(int seed)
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

    /// <summary>1, plus or minus at most <paramref name="vary"/>.</summary>
    public float Near1(float vary) => 1 + Either() * vary;
}
