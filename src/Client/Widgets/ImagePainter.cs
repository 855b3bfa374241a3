/*
 * Draws an image widget in pixels: first its surface through PanelPainter, then its picture as a
 * quad in the batch. Draw works out the place, the part that the fill amount leaves and the
 * corner, and returns early if nothing would show. DrawPicture fits the picture, fetches a sprite
 * of about that size and cuts it to the same part. Time has to be kept current from outside, as
 * breathing pictures take their shape from it.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Widgets;

/// <summary>Draws an image: its surface, and its picture on it.</summary>
sealed class ImagePainter(QuadBatch batch, PanelPainter panels, PictureSheet pictures)
{
    /// <summary>Seconds since the window opened.</summary>
    public float Time { get; set; }

    public void Draw(Image image, Panel? panel, Vector2 size, in Brush brush)
    {
        var place = new Place(size, brush.ToPixels);
        if (place.Half.X <= 0 || place.Half.Y <= 0) return;
        var part = Part(image, place.Half);
        if (part.IsEmpty) return;
        var corner = image.Corner ?? panel?.Corner ?? 0;
        // A surface gets shorter and keeps its round ends; a picture is cut.
        var clock = image.FillFrom == FillFrom.Clock ? image.FillAmount : 1;
        // Part leaves the place whole for a clock, so an empty clock has to be caught here.
        if (clock <= 0) return;
        if (panel != null) panels.Draw(panel, corner, image.FillAmount < 1 ? place.Piece(part) : place, image.Color, brush, clock);
        if (image.Picture != null) DrawPicture(image, corner, clock, place, part, brush);
    }

    void DrawPicture(Image image, float corner, float clock, in Place place, Box part, in Brush brush)
    {
        var half = HalfOf(image, place.Half);
        // The motion's scale is taken out of the size asked for: a half of 60 at a scale of 1.2
        // asks for 100 pixels, the same as at rest.
        var sprite = pictures.Get(image.Picture!, Pixels(half.X / brush.MotionScale), Pixels(half.Y / brush.MotionScale));
        var color = image.IsInked ? image.Color * brush.Ink : image.Color;
        // The stencil spans the whole place, not the part, so a cut edge stays straight.
        var stencil = (image.IsHexagon ? Stencil.Hexagon(place.Half) : corner > 0 ? Stencil.Rounded(place.Half, place.Radius(corner)) : Stencil.None)
            .Lit(brush.Light).Saturated(image.Saturation).Clock(clock);
        var picture = image.Breathes ? Breath.Shape(half, image.Picture!, Time) : new Box(-half, half);
        batch.Add(place, picture, part.Cut(picture), sprite, color with { A = color.A * brush.Opacity }, stencil, brush.Clip);
    }

    /// <summary>The piece of a place that a partly filled image shows.</summary>
    static Box Part(Image image, Vector2 half)
    {
        var (first, last) = (-half, half);
        // With a half of 50 and an amount of 0.3, filling from the left shows -50 to -20.
        var size = half * 2 * image.FillAmount;
        switch (image.FillFrom)
        {
            case FillFrom.Left: last.X = first.X + size.X; break;
            case FillFrom.Right: first.X = last.X - size.X; break;
            case FillFrom.Top: last.Y = first.Y + size.Y; break;
            case FillFrom.Bottom: first.Y = last.Y - size.Y; break;
        }
        return new Box(first, last);
    }

    /// <summary>
    /// For a half of 100 by 50 and a square picture, Inside gives 50 by 50 and shows it all; the
    /// other fit gives 100 by 100 and covers the place. Zoom comes on top.
    /// </summary>
    Vector2 HalfOf(Image image, Vector2 half)
    {
        if (image.Fit == Fit.Stretch) return half * image.Zoom;
        var drawn = pictures.SizeOf(image.Picture!);
        var (x, y) = (half.X / drawn.Width, half.Y / drawn.Height);
        return new Vector2(drawn.Width, drawn.Height) * (image.Fit == Fit.Inside ? MathF.Min(x, y) : MathF.Max(x, y)) * image.Zoom;
    }

    /// <summary>
    /// At least 1, since PictureSheet takes the logarithm of the size and makes a bitmap from it.
    /// </summary>
    static int Pixels(float half) => Math.Clamp((int)MathF.Round(half * 2), 1, 2000);
}
