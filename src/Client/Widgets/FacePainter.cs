using SkiaSharp;

namespace Tidehold.Client.Widgets;

/// <summary>Paints faces. Each is rendered once; every size is scaled from that.</summary>
sealed class FacePainter(PortraitStudio studio) : IPicturePainter, IDisposable
{
    const int PhotoSize = 320;

    readonly Dictionary<string, SKImage?> photos = [];

    public void Paint(string name, SKCanvas canvas, int width, int height)
    {
        // The photo is square: it covers a place of another shape, and is cut.
        var side = Math.Max(width, height);
        canvas.Translate((width - side) / 2f, (height - side) / 2f);
        PortraitStudio.Paint(Photo(name), canvas, side, side);
    }

    public void Dispose()
    {
        foreach (var photo in photos.Values) photo?.Dispose();
    }

    SKImage? Photo(string name)
    {
        if (!photos.TryGetValue(name, out var photo)) photos[name] = photo = studio.Render(name, PhotoSize, PhotoSize, faceOnly: true);
        return photo;
    }
}
