namespace Tidehold.Client.Widgets;

/// <summary>Lets the picture of a figure breathe by stretching it above its feet, which costs nothing beside rendering it anew.</summary>
static class Breath
{
    const float Seconds = 3.4f, Rise = 0.011f, Swell = 0.005f;

    /// <summary>Where <see cref="PortraitStudio"/> puts the feet, as a share of the picture's height.</summary>
    const float Feet = 0.91f;

    /// <summary>Where the picture lies at a moment, counted from its centre at rest.</summary>
    public static Box Shape(Vector2 half, string picture, float time)
    {
        // Each figure has its own phase, so that a group doesn't breathe in step.
        var phase = 0;
        foreach (var letter in picture) phase += letter;
        var depth = MathF.Sin(time / Seconds * MathF.Tau + phase);
        var scale = Vector2.One + new Vector2(Swell, Rise) * depth;
        var feet = new Vector2(0, half.Y * (2 * Feet - 1));
        return new Box(feet + (-half - feet) * scale, feet + (half - feet) * scale);
    }
}
