/*
 * Estimates text sizes by counting letters instead of measuring glyphs; Lay builds on Width.
 */
namespace Tidehold.Engine.Widgets;

/// <summary>A monospaced stand-in font for peers without a window.</summary>
sealed class PlainTypeface : ITypeface
{
    public static readonly PlainTypeface Instance = new();

    public TextBlock Lay(Text text, float width)
    {
        var line = Width(text, text.Shown);
        // At 112 wide in a width of 50 this gives 3 lines. The font size as lower bound keeps a
        // tiny or zero width from dividing badly.
        var lines = text.Wraps && line > width ? MathF.Ceiling(line / MathF.Max(width, text.FontSize)) : 1;
        return new TextBlock(width, new Vector2(MathF.Min(line, width), lines * text.FontSize * text.LineHeight));
    }

    public float Width(Text style, string words)
    {
        var letters = 0;
        // Colour tags and word joiners take no width; the loop's own step supplies the tag's last
        // character.
        for (var i = 0; i < words.Length; i++)
            if (ColorTag.TryRead(words, i, out var length, out _)) i += length - 1;
            else if (words[i] != '\u2060') letters++;
        return letters * (style.FontSize * 0.56f + style.LetterSpacing);
    }
}
