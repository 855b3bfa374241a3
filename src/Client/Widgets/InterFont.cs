using HarfBuzzSharp;
using SkiaSharp;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Widgets;

/// <summary>One weight of the Inter typeface, for rasterising and for shaping.</summary>
sealed class InterFont : IDisposable
{
    // Shared by both: what the shaper reads may not move, as managed memory does.
    readonly SKData data;
    readonly Blob blob;
    readonly Face face;

    InterFont(int weight, byte[] file)
    {
        Weight = weight;
        data = SKData.CreateCopy(file);
        Typeface = SKTypeface.FromData(data) ?? throw new InvalidDataException("The Inter typeface can't be read.");
        blob = new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly);
        face = new Face(blob, 0);
        Shaper = new Font(face);
        Shaper.SetScale(UnitsPerSize, UnitsPerSize);
    }

    /// <summary>What the shaper counts as one font size.</summary>
    public const int UnitsPerSize = 1 << 16;

    /// <summary>Ascent and descent, in font sizes.</summary>
    public const float Ascent = 0.96875f, Descent = 0.24121f;

    public int Weight { get; }
    public SKTypeface Typeface { get; }
    public Font Shaper { get; }

    /// <summary>All weights from 400 up, the lightest first.</summary>
    public static InterFont[] Load(ContentFolder content)
    {
        (string Name, int Weight)[] weights = [("Regular", 400), ("Medium", 500), ("SemiBold", 600), ("Bold", 700)];
        return [.. weights.Select(weight => new InterFont(weight.Weight, File.ReadAllBytes(content.PathOf($"fonts/Inter-{weight.Name}.otf"))))];
    }

    public void Dispose()
    {
        Shaper.Dispose();
        face.Dispose();
        blob.Dispose();
        Typeface.Dispose();
        data.Dispose();
    }
}
