using SkiaSharp;

namespace Tidehold.Client.Widgets;

/// <summary>Paints pictures that no file holds, as a hero's face from its model.</summary>
interface IPicturePainter
{
    void Paint(string name, SKCanvas canvas, int width, int height);
}
