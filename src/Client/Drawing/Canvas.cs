using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>A render target with a depth buffer.</summary>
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

    /// <summary>Waits for the GPU to finish, by reading one pixel back.</summary>
    public unsafe void Await()
    {
        Begin();
        Raylib.MemFree(Rlgl.ReadScreenPixels(1, 1));
        End();
    }

    public void Dispose() => Raylib.UnloadRenderTexture(raylib);
}
