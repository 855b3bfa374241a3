using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>One or more pictures of the same size that a shader paints at once, without depth.</summary>
public sealed class PaintTarget : IDisposable
{
    readonly uint framebuffer = Rlgl.LoadFramebuffer();
    readonly uint[] pictures;

    public unsafe PaintTarget(int width, int height, params ReadOnlySpan<PixelFormat> formats)
    {
        (Width, Height) = (width, height);
        pictures = new uint[formats.Length];
        for (var i = 0; i < pictures.Length; i++)
        {
            pictures[i] = Rlgl.LoadTexture(null, width, height, formats[i], 1);
            Rlgl.FramebufferAttach(framebuffer, pictures[i], FramebufferAttachType.ColorChannel0 + i, FramebufferAttachTextureType.Texture2D, 0);
            Picture(i).Filter(TextureFilter.Bilinear, TextureWrap.Clamp);
        }
    }

    public int Width { get; }
    public int Height { get; }

    public GpuPicture Picture(int number = 0) => new(pictures[number], Width, Height);

    /// <summary>All drawing goes here until <see cref="End"/>, which must come before the frame itself begins.</summary>
    public void Begin() => Begin(0, 0, Width, Height);

    /// <summary>Begins with the viewport on a part of the pictures.</summary>
    public void Begin(int x, int y, int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.ActiveDrawBuffers(pictures.Length);
        Rlgl.Viewport(x, y, width, height);
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
    }

    public static void End()
    {
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableFramebuffer();
    }

    public void Dispose()
    {
        Rlgl.UnloadFramebuffer(framebuffer);
        foreach (var picture in pictures) Rlgl.UnloadTexture(picture);
    }
}
