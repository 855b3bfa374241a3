/*
 * Rasterises glyph outlines in white, with their edge or blur, and keeps each as an atlas sprite
 * under its full key. Get paints on the first request and answers from the dictionary after that;
 * nothing is dropped while the sheet lives.
 */
using SkiaSharp;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Widgets;

/// <summary>A rasterised glyph and its offset from the origin on the baseline, in pixels.</summary>
readonly record struct PaintedGlyph(Sprite Sprite, float Left, float Top, float Width, float Height);

/// <summary>The glyph cache: each is rasterised once for each size.</summary>
sealed class GlyphSheet(Atlas atlas)
{
    readonly Dictionary<GlyphKey, PaintedGlyph> painted = [];

    public PaintedGlyph Get(in GlyphKey key)
    {
        if (!painted.TryGetValue(key, out var glyph)) painted[key] = glyph = Paint(key);
        return glyph;
    }

    PaintedGlyph Paint(in GlyphKey key)
    {
        using var font = new SKFont(key.Font.Typeface, key.Size) { Subpixel = true, Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(key.Glyph);
        // A glyph without an outline, such as a space, becomes an empty entry of zero size and
        // takes no room in the atlas.
        if (path == null || path.IsEmpty) return default;
        // Room for what spills over the outline, and a pixel for its smooth rim: an edge of 2 and
        // a blur of 4 need 9.
        var reach = key.Edge + key.Blur * 1.5f + 1;
        var bounds = path.Bounds;
        var shift = key.Quarter / 4f;
        // Rounded down to whole pixels, so that the fraction of the position lies in the picture
        // alone, through shift.
        var (left, top) = (MathF.Floor(bounds.Left + shift - reach), MathF.Floor(bounds.Top - reach));
        var (width, height) = ((int)MathF.Ceiling(bounds.Right + shift + reach - left), (int)MathF.Ceiling(bounds.Bottom + reach - top));
        using var picture = Bitmaps.Create(width, height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        canvas.Translate(shift - left, -top);
        using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
        if (key.Edge > 0)
        {
            paint.Style = SKPaintStyle.StrokeAndFill;
            // A stroke lies half inside the outline, so twice the edge leaves its full width
            // outside.
            paint.StrokeWidth = key.Edge * 2;
            paint.StrokeJoin = SKStrokeJoin.Round;
        }
        if (key.Blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, key.Blur / 2);
        canvas.DrawPath(path, paint);
        canvas.Flush();
        return new PaintedGlyph(atlas.Add(picture), left, top, width, height);
    }
}
