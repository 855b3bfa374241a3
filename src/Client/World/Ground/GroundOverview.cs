using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Land;

namespace Tidehold.Client.World.Ground;

/// <summary>
/// The ground of the whole map, coarsely, painted during loading. It stands in where <see cref="GroundPicture"/> hasn't
/// caught up with the camera, and for all of it when the camera is far away.
/// </summary>
sealed class GroundOverview : IDisposable
{
    /// <summary>Units that the picture spans: the map and the sea around it.</summary>
    const float Span = 256;

    const float PatchSize = 16;
    const int Patches = (int)(Span / PatchSize);

    /// <summary>Few enough that the screens in front stay smooth.</summary>
    const int PatchesPerFrame = 4;

    readonly PatchPainter painter;
    readonly ScreenQuad quad = new();
    readonly ShaderProgram copy = new("screen.vert.glsl", "overview.frag.glsl");
    readonly int area;
    readonly Vector2 origin;
    PaintTarget? target;
    int painted;

    public GroundOverview(Landscape land, PatchPainter painter)
    {
        this.painter = painter;
        origin = (land.Min + land.Max - new Vector2(Span)) / 2;
        area = copy.Uniform("area");
        copy.Bind("overview", 0);
    }

    public GpuPicture Picture => target!.Picture();

    /// <summary>Lower left corner and size.</summary>
    public Vector3 Area => new(origin, Span);

    public bool IsPainted => painted == Patches * Patches;

    /// <summary>Has it painted anew, by <see cref="PaintMore"/>.</summary>
    public void Restart() => painted = 0;

    public void PaintMore(DrawCount count)
    {
        target ??= new PaintTarget(painter.Texels * Patches, painter.Texels * Patches, PixelFormat.UncompressedR8G8B8A8);
        for (var i = 0; i < PatchesPerFrame && !IsPainted; i++, painted++)
        {
            var (row, column) = Math.DivRem(painted, Patches);
            var corner = origin + new Vector2(column, row) * PatchSize;
            painter.Lay(corner, PatchSize, count);
            target.Begin();
            Rlgl.Viewport(column * painter.Texels, row * painter.Texels, painter.Texels, painter.Texels);
            painter.Finish(corner, PatchSize, count);
            PaintTarget.End();
        }
    }

    /// <summary>Draws a square of the ground into whatever the viewport covers.</summary>
    public void Copy(Vector2 corner, float size, DrawCount count)
    {
        copy.Use();
        ShaderProgram.Set(area, new Vector3(corner - origin, size) / Span);
        Picture.Bind(0);
        quad.Draw(count);
    }

    public void Dispose()
    {
        target?.Dispose();
        quad.Dispose();
        copy.Dispose();
    }
}
