namespace Tidehold.Client;

/// <summary>
/// A seeded random generator that is free to create, so that models and scenery always look alike and an effect allocates nothing.
/// Another formula would reshape every model and move all scenery.
/// </summary>
public struct Dice(uint seed)
{
    uint state = seed * 747796405u + 7;

    /// <summary>0 to 1.</summary>
    public float Roll()
    {
        state = state * 1664525 + 1013904223;
        return (state >> 8) / 16777216f;
    }

    /// <summary>-0.5 to 0.5.</summary>
    public float Centred() => Roll() - 0.5f;

    /// <summary>-1 to 1.</summary>
    public float Signed() => Roll() * 2 - 1;

    /// <summary>A factor of 1, plus or minus at most <paramref name="spread"/>.</summary>
    public float Factor(float spread) => 1 + Signed() * spread;
}
