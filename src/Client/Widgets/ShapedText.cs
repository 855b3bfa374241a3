using Tidehold.Engine.Widgets;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>A text with the place of every letter, in design units.</summary>
sealed class ShapedText(float width, Vector2 size, InterFont font, PlacedGlyph[] glyphs, TextLine[] lines, bool isShortened) : TextBlock(width, size)
{
    /// <summary>Words are missing: an ellipsis stands for them.</summary>
    public bool IsShortened { get; } = isShortened;

    public InterFont Font { get; } = font;
    public PlacedGlyph[] Glyphs { get; } = glyphs;
    public TextLine[] Lines { get; } = lines;
}

/// <summary>A glyph, from the left end of its line and down from the baseline.</summary>
readonly record struct PlacedGlyph(ushort Glyph, float X, float Y, Color? Color);

readonly record struct TextLine(int First, int Count, float Width);
