using SkiaSharp;
using Svg.Skia;
using Tidehold.Client.Drawing;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;

namespace Tidehold.Client.Widgets;

/// <summary>The pictures of the content, painted from their outlines in the sizes in which they are seen.</summary>
sealed class PictureSheet(Atlas atlas, ContentFolder content, PictureKeys keys) : IDisposable
{
    const int SizesPerDoubling = 6, PreloadSize = 16;

    readonly Dictionary<(string Key, int Width, int Height), Sprite> painted = [];
    readonly Dictionary<string, SKPicture?> sources = [];
    readonly Dictionary<string, IPicturePainter> painters = [];

    /// <summary>Registers a painter for all picture keys of the form "word:name".</summary>
    public void Add(string word, IPicturePainter painter) => painters[word] = painter;

    /// <summary>A picture that fills a place of this many pixels.</summary>
    public Sprite Get(string key, int width, int height)
    {
        var sizeClass = (key, SizeClass(width), SizeClass(height));
        if (painted.TryGetValue(sizeClass, out var sprite)) return sprite;

        // What fills a very large window is stretched a little.
        var most = Math.Max(width, height);
        if (most > Atlas.LargestPicture) (width, height) = (width * Atlas.LargestPicture / most, height * Atlas.LargestPicture / most);
        using var picture = Paint(key, width, height);
        return painted[sizeClass] = atlas.Add(picture);
    }

    /// <summary>Reads a picture's file or renders its model ahead of time, which takes far longer than painting it in a size.</summary>
    public void Preload(string key) => Paint(key, PreloadSize, PreloadSize).Dispose();

    /// <summary>Width and height as the picture was drawn.</summary>
    public SKSize SizeOf(string key) => Source(key)?.CullRect.Size ?? new SKSize(1, 1);

    public void Dispose()
    {
        foreach (var source in sources.Values) source?.Dispose();
    }

    /// <summary>Sizes within a few percent share one sprite, so that a picture that pulses isn't painted anew in each frame.</summary>
    static int SizeClass(int pixels) => (int)MathF.Ceiling(MathF.Log2(pixels) * SizesPerDoubling);

    SKBitmap Paint(string key, int width, int height)
    {
        var picture = Bitmaps.Create(width, height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        if (Source(key) is { } source)
        {
            canvas.Scale(width / source.CullRect.Width, height / source.CullRect.Height);
            canvas.Translate(-source.CullRect.Left, -source.CullRect.Top);
            canvas.DrawPicture(source);
        }
        else if (key.IndexOf(':') is > 0 and var colon && painters.TryGetValue(key[..colon], out var painter)) painter.Paint(key[(colon + 1)..], canvas, width, height);
        else PaintMissing(canvas, key, width, height);
        canvas.Flush();
        return picture;
    }

    SKPicture? Source(string key)
    {
        if (sources.TryGetValue(key, out var source)) return source;
        if (keys.Files.TryGetValue(key, out var file)) source = Read(content.PathOf(file));
        return sources[key] = source;
    }

    static SKPicture? Read(string path)
    {
        if (path.EndsWith(".svg")) return new SKSvg().Load(path);
        using var image = SKImage.FromEncodedData(path);
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new SKRect(0, 0, image.Width, image.Height)).DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell));
        return recorder.EndRecording();
    }

    /// <summary>A placeholder in a colour of its own, so that a missing picture is seen and told from others.</summary>
    static void PaintMissing(SKCanvas canvas, string key, int width, int height)
    {
        var hue = key.Aggregate(7, (sum, letter) => sum * 31 + letter & 0xFFFFFF) % 360;
        using var paint = new SKPaint { Color = SKColor.FromHsl(hue, 35, 40), IsAntialias = true };
        canvas.DrawRect(0, 0, width, height, paint);
        paint.Color = SKColor.FromHsl(hue, 45, 65);
        canvas.DrawCircle(width / 2f, height / 2f, Math.Min(width, height) * 0.3f, paint);
    }
}
