using System.Text;
using HarfBuzzSharp;
using Tidehold.Engine.Widgets;
using Buffer = HarfBuzzSharp.Buffer;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Widgets;

/// <summary>Shapes text and breaks it into lines.</summary>
sealed class TypeSetter(InterFont[] fonts) : ITypeface, IDisposable
{
    /// <summary>A longer word that fills its line is broken, as an address or what a player typed. A figure or a label overhangs instead.</summary>
    const int LongestWholeWord = 12;

    // Digits of one width, so that running numbers don't jump.
    static readonly Feature[] features = [new(new Tag('t', 'n', 'u', 'm'), 1)];

    readonly Buffer buffer = new();
    readonly StringBuilder words = new();
    readonly List<Color?> colors = [];
    readonly List<PlacedGlyph> glyphs = [];
    readonly List<TextLine> lines = [];
    bool isShortened;

    /// <summary>The lightest weight that is at least as heavy, as style sheets choose it.</summary>
    public InterFont FontFor(int weight)
    {
        foreach (var font in fonts)
            if (font.Weight >= weight) return font;
        return fonts[^1];
    }

    public TextBlock Lay(Text text, float width)
    {
        var font = FontFor(text.Weight);
        ReadColors(text.Shown);
        glyphs.Clear();
        lines.Clear();
        isShortened = false;
        var all = words.ToString();
        for (var start = 0; start <= all.Length;)
        {
            var end = all.IndexOf('\n', start);
            if (end < 0) end = all.Length;
            Shape(font, text, all[start..end], start, width);
            start = end + 1;
        }
        var widest = 0f;
        foreach (var line in lines) widest = MathF.Max(widest, line.Width);
        var size = new Vector2(MathF.Min(widest, width), lines.Count * text.FontSize * text.LineHeight);
        return new ShapedText(width, size, font, [.. glyphs], [.. lines], isShortened);
    }

    public float Width(Text style, string words)
    {
        var width = 0f;
        foreach (var position in Shape(FontFor(style.Weight), words).GlyphPositions) width += Advance(position, style);
        return width;
    }

    public void Dispose()
    {
        buffer.Dispose();
        foreach (var font in fonts) font.Dispose();
    }

    /// <summary>Takes the colour marks out of a text and remembers each letter's colour.</summary>
    void ReadColors(string text)
    {
        words.Clear();
        colors.Clear();
        Color? color = null;
        for (var i = 0; i < text.Length; i++)
        {
            if (ColorTag.TryRead(text, i, out var length, out var next))
            {
                (i, color) = (i + length - 1, next);
                continue;
            }
            words.Append(text[i]);
            colors.Add(color);
        }
    }

    void Shape(InterFont font, Text text, string paragraph, int offset, float width)
    {
        var shaped = Shape(font, paragraph);
        var (infos, positions) = (shaped.GlyphInfos, shaped.GlyphPositions);
        var scale = text.FontSize / InterFont.UnitsPerSize;
        // The line's first glyph, where it stands, and the last place to break it.
        var (first, x, breakAt, breakX, inkX) = (glyphs.Count, 0f, -1, 0f, 0f);
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            var advance = Advance(positions[i], text);
            var isSpace = paragraph[letter] == ' ';
            if (isSpace && !JoinsNumberAndUnit(paragraph, letter)) (breakAt, breakX) = (glyphs.Count + 1, inkX);
            else if (!isSpace && text.Wraps && x + advance > width + 0.01f && (breakAt > first || glyphs.Count - first >= LongestWholeWord))
            {
                if (breakAt <= first) (breakAt, breakX) = (glyphs.Count, x);
                lines.Add(new TextLine(first, breakAt - first, breakX));
                var back = breakAt < glyphs.Count ? glyphs[breakAt].X : x;
                for (var moved = breakAt; moved < glyphs.Count; moved++) glyphs[moved] = glyphs[moved] with { X = glyphs[moved].X - back };
                (first, x, breakAt) = (breakAt, x - back, -1);
            }
            glyphs.Add(new PlacedGlyph((ushort)infos[i].Codepoint, x + positions[i].XOffset * scale, -positions[i].YOffset * scale, colors[offset + letter]));
            x += advance;
            if (!isSpace) inkX = x;
        }
        if (!text.Wraps && inkX > width + 0.5f) inkX = Shorten(font, text, first, width);
        lines.Add(new TextLine(first, glyphs.Count - first, inkX));
    }

    /// <summary>No line ends within "2.5 s" or "60 %".</summary>
    static bool JoinsNumberAndUnit(string words, int space) =>
        space > 0 && char.IsAsciiDigit(words[space - 1]) && words.AsSpan(space + 1) is ['%', ..] or ['s'] or ['s', ' ' or '.' or ',' or ';' or ':', ..];

    /// <summary>Ends a line that is too long with an ellipsis.</summary>
    float Shorten(InterFont font, Text text, int first, float width)
    {
        isShortened = true;
        var dots = Shape(font, "…");
        var (glyph, advance) = ((ushort)dots.GlyphInfos[0].Codepoint, Advance(dots.GlyphPositions[0], text));
        // The ellipsis takes the place of the glyph at the end.
        var end = Math.Max(first, glyphs.Count - 1);
        while (end > first && glyphs[end].X + advance > width) end--;
        var (x, color) = end < glyphs.Count ? (glyphs[end].X, glyphs[end].Color) : (0, null);
        glyphs.RemoveRange(end, glyphs.Count - end);
        glyphs.Add(new PlacedGlyph(glyph, x, 0, color));
        return x + advance;
    }

    Buffer Shape(InterFont font, string words)
    {
        buffer.ClearContents();
        buffer.AddUtf16(words);
        buffer.GuessSegmentProperties();
        font.Shaper.Shape(buffer, features);
        return buffer;
    }

    static float Advance(GlyphPosition position, Text text) =>
        position.XAdvance * text.FontSize / InterFont.UnitsPerSize + (position.XAdvance > 0 ? text.LetterSpacing : 0);
}
