using SkiaSharp;

namespace Tidehold.Client.Drawing;

static class Bitmaps
{
    /// <summary>A bitmap in the one format that textures are made from. Its pixels are undefined.</summary>
    public static SKBitmap Create(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
