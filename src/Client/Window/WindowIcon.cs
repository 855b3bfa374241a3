/*
 * Renders an SVG from the content folder into a square bitmap and hands its pixels to Raylib as
 * the window's icon.
 */
using Raylib_cs;
using SkiaSharp;
using Svg.Skia;
using Tidehold.Client.Drawing;
using Tidehold.Engine.Content;

namespace Tidehold.Client.Window;

/// <summary>The picture in the window's title bar and in the task bar.</summary>
static class WindowIcon
{
    const string File = "pictures/window-icon.svg";
    const int Size = 128;

    public static unsafe void Set(ContentFolder content)
    {
        using var svg = new SKSvg();
        var picture = svg.Load(content.PathOf(File))!;
        using var bitmap = Bitmaps.Create(Size, Size);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        // The width alone sets the scale: a picture 64 wide is doubled to 128, and one taller than
        // wide loses its lower end.
        canvas.Scale(Size / picture.CullRect.Width);
        canvas.DrawPicture(picture);
        Raylib.SetWindowIcon(new Image { Data = (void*)bitmap.GetPixels(), Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }
}
