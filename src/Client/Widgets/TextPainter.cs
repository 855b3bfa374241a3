/*
 * Turns a text that is already shaped into one quad per visible glyph. Draw works out the place in
 * pixels and runs DrawLines once for the outlines, if there are any, and once for the letters.
 * DrawLines aligns each line in design units, and DrawGlyph snaps the result to pixels, fetches
 * the glyph's picture and adds it to the shared batch.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Widgets;

/// <summary>Draws words letter by letter, each painted for just this size.</summary>
sealed class TextPainter(QuadBatch batch, GlyphSheet letters)
{
    public void Draw(Text text, Vector2 size, in Brush brush)
    {
        if (text.Value.Length == 0 || text.Lines is not ShapedText shaped) return;
        var place = new Place(size, brush.ToPixels);
        // DrawLines divides by the unit, the pixels for one design unit, so it must be above zero.
        if (place.Unit <= 0) return;
        // All outlines first, so that no glyph's shadow lies on its neighbour.
        if (text.Edge is { } edge) DrawLines(text, shaped, place, edge, brush);
        DrawLines(text, shaped, place, edge: null, brush);
    }

    void DrawLines(Text text, ShapedText shaped, in Place place, TextEdge? edge, in Brush brush)
    {
        var unit = place.Unit;
        var lineHeight = text.FontSize * text.LineHeight;
        // Ascent and descent are centred in the line.
        var baseline = (lineHeight + text.FontSize * (InterFont.Ascent - InterFont.Descent)) / 2;
        // The block is centred on the place with y running down: three lines of 30 start at -45.
        var top = -shaped.Lines.Length * lineHeight / 2;
        var width = place.Half.X * 2 / unit;
        foreach (var line in shaped.Lines)
        {
            // Negative when a line overhangs: a centred line then sticks out on both sides. With a
            // width of 100 and a line of 60, centring starts at -30 and end alignment at -10.
            var free = width - line.Width;
            var left = -width / 2 + text.Align switch { Align.Center => free / 2, Align.End => free, _ => 0 };
            for (var i = line.First; i < line.First + line.Count; i++)
            {
                var glyph = shaped.Glyphs[i];
                DrawGlyph(text, shaped.Font, glyph, new Vector2(left + glyph.X, top + baseline + glyph.Y) * unit, place, edge, brush);
            }
            top += lineHeight;
        }
    }

    void DrawGlyph(Text text, InterFont font, in PlacedGlyph glyph, Vector2 at, in Place place, TextEdge? edge, in Brush brush)
    {
        var quarter = 0;
        if (place.IsUpright)
        {
            // Snapped to whole pixels vertically, to quarter pixels horizontally.
            at += place.Center;
            // Counts quarter pixels: 10.3 gives 41, which is pixel 10 and quarter 1, while 10.9
            // gives 44, pixel 11 and quarter 0. Mask and shift hold below zero too: -0.3 gives -1,
            // pixel -1 and quarter 3.
            var steps = (int)MathF.Floor(at.X * 4 + 0.5f);
            quarter = steps & 3;
            at = new Vector2(steps >> 2, MathF.Floor(at.Y)) - place.Center;
        }
        var painted = letters.Get(GlyphKey.Of(font, glyph.Glyph, (byte)quarter, text.FontSize, edge, place.Unit));
        if (painted.Width == 0) return;
        var first = at + new Vector2(painted.Left, painted.Top);
        var box = new Box(first, first + new Vector2(painted.Width, painted.Height));
        // The nearest colour wins: the outline's, the mark's in the text, the text's own, then the
        // ink inherited from the widgets around it.
        var color = edge?.Color ?? glyph.Color ?? text.Color ?? brush.Ink;
        color = color with { A = color.A * brush.Opacity };
        var stencil = Stencil.None.Lit(brush.Light);
        if (edge == null && text.Gradient is { } gradient)
            batch.Add(place, box, box, painted.Sprite, color * gradient.Upper, color * gradient.Lower, stencil, brush.Clip);
        else batch.Add(place, box, box, painted.Sprite, color, stencil, brush.Clip);
    }
}
