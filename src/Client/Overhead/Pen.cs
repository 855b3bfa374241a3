/*
 * Turns window pixels, counted from the upper left corner with Y downwards, into quads for one
 * shared batch. Begin sets the window's place and the clip box that each quad uses, the drawing
 * methods then add quads in the order they are called, and End flushes them. Glyphs, pictures and
 * the plain white that fills boxes share one atlas, which lets them go out together. Words come in
 * two kinds: laid labels painted at their own size, and changing words put together letter by
 * letter from a few painted sizes and scaled.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Color = Tidehold.Engine.Color;

namespace Tidehold.Client.Overhead;

/// <summary>Draws boxes, pictures and words anywhere in the window, all in one call while they share a page.</summary>
sealed class Pen : IDisposable
{
    /// <summary>Letters that grow and shrink are painted in these sizes only.</summary>
    static readonly float[] sizes = [12, 14, 17, 20, 24, 29, 35, 42, 50, 60, 72, 86, 104];

    static readonly Color edge = new(0.03f, 0.06f, 0.11f, 0.9f);

    readonly Atlas atlas = new();
    readonly TypeSetter type;
    readonly QuadBatch batch;
    readonly GlyphSheet glyphs;
    readonly PictureSheet pictures;
    readonly Sprite white;
    Place window;
    Box clip;

    public Pen(ContentFolder content, PictureKeys keys)
    {
        type = new TypeSetter(InterFont.Load(content));
        batch = new QuadBatch(atlas);
        glyphs = new GlyphSheet(atlas);
        pictures = new PictureSheet(atlas, content, keys);
        // Boxes and rings are tinted quads of this sprite; it lies in the same atlas as the
        // letters, so they needn't break the batch.
        white = new FillSheet(atlas).White;
        Bold = new Letters(type, weight: 700);
    }

    public Letters Bold { get; }

    /// <summary>Of all that is drawn from now on.</summary>
    public float Opacity { get; set; } = 1;

    public void Begin(FrameView view, DrawCount count)
    {
        batch.Begin(view.Size, count);
        // The matrix turns Y over: a point at y lands at the window's height minus y.
        window = new Place(view.Size, new Matrix3x2(1, 0, 0, -1, 0, view.Size.Y));
        clip = new Box(Vector2.Zero, view.Size);
    }

    public void End() => batch.Flush();

    public void Draw(Vector2 first, Vector2 size, Color color, float corner = 0) => Draw(first, size, color, color, corner);

    /// <summary>A box whose colour runs from the upper edge to the lower one.</summary>
    public void Draw(Vector2 first, Vector2 size, Color upper, Color lower, float corner = 0) =>
        Draw(first, size, upper, lower, Stencil.Rounded(size / 2, corner));

    /// <summary>A ring, from the top on clockwise as far as its share goes.</summary>
    public void DrawRing(Vector2 centre, float radius, float width, Color color, float share = 1)
    {
        // The corner radius equals half the box, which makes it a disc; taking out the inside
        // leaves a band of the given width.
        var half = new Vector2(radius);
        Draw(centre - half, half * 2, color, color, Stencil.Rounded(half, radius).Without(Vector2.Zero, -width, 0).Clock(share));
    }

    public void DrawPicture(string key, Vector2 centre, float size, Color color)
    {
        // The picture is fetched for a whole number of pixels and its box gets that same size, so
        // 23.6 gives a 24 pixel picture in a 24 pixel box. Each new rounded size asks the sheet
        // for another picture.
        var pixels = (int)MathF.Round(size);
        var half = new Vector2(pixels) / 2;
        var at = centre - window.Center;
        var box = new Box(at - half, at + half);
        batch.Add(window, box, box, pictures.Get(key, pixels, pixels), Faded(color), Stencil.None, clip);
    }

    /// <summary>Shapes a text that is drawn in many frames.</summary>
    public Label Lay(string words, float size, int weight) =>
        new((ShapedText)type.Lay(new Text { Value = Text.Plain(words), FontSize = size, Weight = weight }, float.PositiveInfinity), size);

    /// <summary>Draws laid words over a point in the middle of the line that they stand on.</summary>
    public void Write(in Label label, Vector2 at, Color color, float edgeWidth)
    {
        var left = at - new Vector2(MathF.Round(label.Words.Size.X / 2), 0);
        // The edges of all letters come before the first face, or a letter's edge would cover the
        // face of its neighbour.
        foreach (var glyph in label.Words.Glyphs)
            Write(label.Words.Font, glyph.Glyph, left + new Vector2(glyph.X, 0), label.Size, scale: 1, edgeWidth, edge with { A = edge.A * color.A });
        foreach (var glyph in label.Words.Glyphs)
            Write(label.Words.Font, glyph.Glyph, left + new Vector2(glyph.X, 0), label.Size, scale: 1, edgeWidth: 0, color);
    }

    /// <summary>Draws a word of any size around a point.</summary>
    public void Write(ReadOnlySpan<char> word, Vector2 centre, float size, Color color, float edgeShare = 0.11f)
    {
        var painted = PaintedSize(size);
        // Widths are for a size of 1, so the whole offset is multiplied by the size. The line on
        // which the letters stand lies 0.36 of it below the centre: 7.2 pixels at size 20.
        var left = centre + new Vector2(-Bold.WidthOf(word) / 2, 0.36f) * size;
        // Rounding to quarter pixels keeps the number of different glyph keys small: 24 painted
        // with a share of 0.14 gives 3.36, drawn as 3.25.
        if (edgeShare > 0) Write(word, left, size, painted, MathF.Round(painted * edgeShare * 4) / 4, edge with { A = edge.A * color.A });
        Write(word, left, size, painted, edgeWidth: 0, color);
    }

    public void Dispose()
    {
        // The atlas goes last, because the batch and the sheets were built on it.
        batch.Dispose();
        pictures.Dispose();
        type.Dispose();
        atlas.Dispose();
    }

    void Write(ReadOnlySpan<char> word, Vector2 at, float size, float painted, float edgeWidth, Color color)
    {
        foreach (var letter in word)
        {
            var (glyph, width) = Bold[letter];
            Write(Bold.Font, glyph, at, painted, size / painted, edgeWidth, color);
            // Steps by the wanted size, not the painted one. The point is a copy, so the face pass
            // starts where the edge pass did.
            at.X += width * size;
        }
    }

    void Write(InterFont font, ushort glyph, Vector2 at, float size, float scale, float edgeWidth, Color color)
    {
        var painted = glyphs.Get(new GlyphKey(font, glyph, size, Quarter: 0, edgeWidth, Blur: 0));
        // A glyph without a picture, such as a space, adds no quad; the caller still moves on by
        // its width.
        if (painted.Width == 0) return;
        var first = at - window.Center + new Vector2(painted.Left, painted.Top) * scale;
        var box = new Box(first, first + new Vector2(painted.Width, painted.Height) * scale);
        batch.Add(window, box, box, painted.Sprite, Faded(color), Stencil.None, clip);
    }

    void Draw(Vector2 first, Vector2 size, Color upper, Color lower, in Stencil stencil)
    {
        var at = first - window.Center;
        var place = window.Piece(new Box(at, at + size));
        // The box's place has its origin in the middle, so the quad reaches half the size to each
        // side, as the stencil does.
        var whole = new Box(-place.Half, place.Half);
        batch.Add(place, whole, whole, white, Faded(upper), Faded(lower), stencil, clip);
    }

    Color Faded(Color color) => color with { A = color.A * Opacity };

    static float PaintedSize(float size)
    {
        // Takes the first size that is large enough, so the list must ascend. Size 21 is painted
        // at 24 and scaled by 0.875; above 104 the largest is stretched.
        foreach (var painted in sizes)
            if (painted >= size) return painted;
        return sizes[^1];
    }
}
