using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>A picture that can be drawn into.</summary>
public sealed class Canvas : IDisposable
{
    RenderTexture2D raylib;

    public Canvas(int width, int height)
    {
        raylib = Raylib.LoadRenderTexture(width, height);
        Raylib.SetTextureFilter(raylib.Texture, TextureFilter.Bilinear);
    }

    public int Width => raylib.Texture.Width;
    public int Height => raylib.Texture.Height;
    public Texture2D Picture => raylib.Texture;

    public void Begin() => Raylib.BeginTextureMode(raylib);

    public void End() => Raylib.EndTextureMode();

    /// <summary>Waits until all that was drawn into it is there: reading one pixel takes no less.</summary>
    public unsafe void Await()
    {
        Begin();
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        End();
    }

    public void Dispose() => Raylib.UnloadRenderTexture(raylib);
}
