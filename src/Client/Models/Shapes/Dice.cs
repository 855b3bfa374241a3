namespace Tidehold.Client.Models.Shapes;

/// <summary>A seeded random generator, so that a model always looks alike.</summary>
struct Dice(uint seed)
{
    uint state = seed * 747796405u + 7;

    /// <summary>0 to 1.</summary>
    public float Roll()
    {
        state = state * 1664525 + 1013904223;
        return (state >> 8) / 16777216f;
    }

    /// <summary>-0.5 to 0.5.</summary>
    public float Stray() => Roll() - 0.5f;
}
