using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// Smooths the edges of the world, which is drawn off screen first: at double size for full quality, else at the window's
/// size and blurred along its edges. Either size is multiplied by the player's resolution, and bounded.
/// </summary>
sealed class AntiAliasing : IDisposable
{
    /// <summary>Two for each of a 4K screen.</summary>
    const float MostPixels = 2 * 3840 * 2160;

    readonly ShaderProgram halve = new("screen.vert.glsl", "antialias.frag.glsl");
    readonly ShaderProgram blurEdges = new("screen.vert.glsl", "antialias.frag.glsl", "#define BLUR_EDGES");
    readonly ScreenQuad quad = new();
    Canvas? canvas;

    /// <summary>All drawing goes off screen until <see cref="End"/>.</summary>
    public void Begin(FrameView view)
    {
        var scale = view.WorldScale * (view.Quality == Quality.Full ? 2 : 1);
        scale = MathF.Min(scale, MathF.Sqrt(MostPixels / (view.Size.X * view.Size.Y)));
        var (width, height) = (Math.Max(1, (int)(view.Size.X * scale)), Math.Max(1, (int)(view.Size.Y * scale)));
        if (canvas?.Width != width || canvas.Height != height)
        {
            canvas?.Dispose();
            canvas = new Canvas(width, height);
            Raylib.SetTextureWrap(canvas.Picture, TextureWrap.Clamp);
        }
        canvas.Begin();
    }

    public void End() => canvas!.End();

    /// <summary>Fills the frame with what was drawn.</summary>
    public void Show(FrameView view, DrawCount count)
    {
        Rlgl.DisableColorBlend();
        (view.Quality != Quality.Plain && canvas!.Width < view.Size.X * 2 ? blurEdges : halve).Use();
        new GpuPicture(canvas!.Picture.Id, canvas.Width, canvas.Height).Bind(0);
        quad.Draw(count);
        Rlgl.EnableColorBlend();
    }

    public void Dispose()
    {
        canvas?.Dispose();
        halve.Dispose();
        blurEdges.Dispose();
        quad.Dispose();
    }
}
