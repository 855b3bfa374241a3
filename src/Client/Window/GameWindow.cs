using System.Numerics;
using Raylib_cs;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Window;

/// <summary>
/// The native window. A frame is drawn from the ground up: ground, the layers' ground signs, units,
/// the layers' effects, and last the layers' widgets in screen pixels.
/// </summary>
public sealed class GameWindow : IDisposable
{
    readonly FrameView view = new();
    Canvas? still;

    public GameWindow(WindowOptions options)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(options.Hidden ? ConfigFlags.HiddenWindow : ConfigFlags.ResizableWindow);
        Raylib.InitWindow(options.Width, options.Height, "Tidehold");
        if (!Raylib.IsWindowReady())
            throw new InvalidOperationException("No window opens here: Tidehold needs a display with OpenGL 3.3. Without one, a virtual screen does: xvfb-run -a ./play");
        Raylib.SetExitKey(KeyboardKey.Null);
        view.Quality = options.Quality ?? Quality.Full;
    }

    /// <summary>What draws beside the world's own things, in this order.</summary>
    public List<IFrameLayer> Layers { get; } = [];

    public FrameView View => view;

    /// <summary>Draw calls and triangles of the last frame. Whatever draws, counts here.</summary>
    public DrawCount Count { get; } = new();

    public bool WantsToClose => Raylib.WindowShouldClose();

    /// <summary>One frame on the screen.</summary>
    public void Draw(float seconds)
    {
        Raylib.BeginDrawing();
        DrawFrame(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), seconds);
        Raylib.EndDrawing();
    }

    /// <summary>One frame as a PNG file, drawn at the window's size.</summary>
    public void SavePicture(string file)
    {
        still ??= new Canvas(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        still.Begin();
        DrawFrame(new Vector2(still.Width, still.Height), 0);
        still.End();
        var image = Raylib.LoadImageFromTexture(still.Picture);
        Raylib.ImageFlipVertical(ref image);
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        if (!Raylib.ExportImage(image, file)) throw new IOException($"The picture {file} can't be written.");
        Raylib.UnloadImage(image);
    }

    public void Dispose()
    {
        foreach (var layer in Layers.OfType<IDisposable>()) layer.Dispose();
        still?.Dispose();
        Raylib.CloseWindow();
    }

    void DrawFrame(Vector2 size, float seconds)
    {
        Count.Clear();
        view.Size = size;
        view.Delta = seconds;
        view.Time += seconds;
        view.Camera.Look(new Vector3(0, 22, -17.5f), Vector3.Zero, size.X / size.Y);
        Raylib.ClearBackground(new Color(16, 29, 43, 255));
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        foreach (var layer in Layers) layer.DrawOnGround(view);
        foreach (var layer in Layers) layer.DrawInWorld(view);
        foreach (var layer in Layers) layer.DrawOnScreen(view);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }
}
