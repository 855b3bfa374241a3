/*
 * Turns gradient fills into small sprites in the atlas, to be stretched over a panel. Get answers
 * a fill of one colour with the shared white sprite, which the caller has to tint, and paints any
 * other fill when it is first asked for. Paint finds how far along the gradient each pixel lies,
 * ColorAt picks the two colours around that place, Mix blends them and Write stores the bytes.
 */
using SkiaSharp;
using Tidehold.Client.Drawing;
using Tidehold.Engine.Widgets;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>The gradients of panels, each a small picture that is stretched over its place.</summary>
sealed class FillSheet(Atlas atlas)
{
    const int Length = 64;

    /// <summary>
    /// Keyed by the object, not its contents: two equal fills are painted twice, and a fill that
    /// changes after its first use keeps its old sprite.
    /// </summary>
    readonly Dictionary<Fill, Sprite> painted = new(ReferenceEqualityComparer.Instance);

    /// <summary>Plain white, for what has one colour.</summary>
    public Sprite White { get; } = PaintWhite(atlas);

    public Sprite Get(Fill fill)
    {
        if (fill.Colors.Length == 1) return White;
        if (!painted.TryGetValue(fill, out var sprite)) painted[fill] = sprite = Paint(fill);
        return sprite;
    }

    Sprite Paint(Fill fill)
    {
        // A straight gradient varies along one axis only, so three pixels do for the other. A
        // single one would make the division by width - 1 or height - 1 below a division by zero.
        var (width, height) = fill.Shape switch
        {
            FillShape.Down => (3, Length),
            FillShape.Across => (Length, 3),
            _ => (Length, Length),
        };
        using var picture = Bitmaps.Create(width, height);
        var pixels = picture.GetPixelSpan();
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var at = new SKPoint(x / (width - 1f), y / (height - 1f));
                // Otherwise the distance from the centre, counted in reaches: with centre and
                // reach both at 0.5, the middle of a side is at 1 and a corner at 1.41, beyond an
                // even last stop.
                var place = fill.Shape switch
                {
                    FillShape.Down => at.Y,
                    FillShape.Across => at.X,
                    _ => new SKPoint((at.X - fill.Center.X) / fill.Reach.X, (at.Y - fill.Center.Y) / fill.Reach.Y).Length,
                };
                Write(ColorAt(fill, place), pixels.Slice((y * width + x) * 4, 4));
            }
        return atlas.Add(picture, inset: 0.5f);
    }

    static Color ColorAt(Fill fill, float place)
    {
        var last = fill.Colors.Length - 1;
        if (place <= StopOf(fill, 0)) return fill.Colors[0];
        for (var i = 1; i <= last; i++)
        {
            // With three colours and no stops these are 0, 0.5 and 1, so a place of 0.6 mixes the
            // second and third with a share of 0.2.
            var (from, to) = (StopOf(fill, i - 1), StopOf(fill, i));
            if (place <= to) return Mix(fill.Colors[i - 1], fill.Colors[i], (place - from) / MathF.Max(to - from, 1e-4f));
        }
        return fill.Colors[last];
    }

    static float StopOf(Fill fill, int index) => fill.Stops?[index] ?? index / (fill.Colors.Length - 1f);

    // Interpolated premultiplied, so that a fade to transparent keeps its colour.
    static Color Mix(Color a, Color b, float share)
    {
        var alpha = a.A + (b.A - a.A) * share;
        if (alpha <= 0) return Color.Clear;
        // The colour follows b's part of the mixed alpha. Halfway from opaque red to clear, alpha
        // is 0.5 and the weight 0, so the red stays pure.
        var weight = b.A * share / alpha;
        return new Color(a.R + (b.R - a.R) * weight, a.G + (b.G - a.G) * weight, a.B + (b.B - a.B) * weight, alpha);
    }

    static void Write(Color color, Span<byte> pixel)
    {
        pixel[0] = (byte)(color.R * color.A * 255 + 0.5f);
        pixel[1] = (byte)(color.G * color.A * 255 + 0.5f);
        pixel[2] = (byte)(color.B * color.A * 255 + 0.5f);
        pixel[3] = (byte)(color.A * 255 + 0.5f);
    }

    static Sprite PaintWhite(Atlas atlas)
    {
        using var picture = Bitmaps.Create(4, 4);
        picture.Erase(SKColors.White);
        return atlas.Add(picture, inset: 1.5f);
    }
}
