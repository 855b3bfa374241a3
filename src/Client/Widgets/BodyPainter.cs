using SkiaSharp;

namespace Tidehold.Client.Widgets;

/// <summary>Paints a model from head to foot, rendered at double size for smooth edges.</summary>
sealed class BodyPainter(PortraitStudio studio) : IPicturePainter
{
    public void Paint(string name, SKCanvas canvas, int width, int height)
    {
        using var photo = studio.Render(name, width * 2, height * 2, faceOnly: false);
        PortraitStudio.Paint(photo, canvas, width, height);
    }
}
