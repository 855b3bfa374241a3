using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Widgets;

/// <summary>A glyph's variant: its subpixel offset, and its outline or shadow.</summary>
readonly record struct GlyphKey(InterFont Font, ushort Glyph, float Size, byte Quarter, float Edge, float Blur)
{
    /// <summary>Measures are rounded to an eighth of a pixel: a text that grows would otherwise fill the atlas with new glyphs each time.</summary>
    /// <param name="unit">Pixels for a design unit.</param>
    public static GlyphKey Of(InterFont font, ushort glyph, byte quarter, float fontSize, TextEdge? edge, float unit) =>
        new(font, glyph, Round(fontSize * unit), quarter, Round((edge?.Width ?? 0) * unit), Round((edge?.Blur ?? 0) * unit));

    static float Round(float pixels) => MathF.Round(pixels * 8) / 8;
}
