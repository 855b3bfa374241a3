using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>One or more pictures of the same size that a shader paints at once, without depth.</summary>
public sealed class PaintTarget : IDisposable
{
    readonly uint framebuffer = Rlgl.LoadFramebuffer();
    readonly GpuPicture[] pictures;

    public PaintTarget(int width, int height, params ReadOnlySpan<PixelFormat> formats)
    {
        (Width, Height) = (width, height);
        pictures = new GpuPicture[formats.Length];
        for (var i = 0; i < pictures.Length; i++)
        {
            pictures[i] = GpuPicture.Load([], width, height, formats[i], TextureFilter.Bilinear, TextureWrap.Clamp);
            Rlgl.FramebufferAttach(framebuffer, pictures[i].Id, FramebufferAttachType.ColorChannel0 + i, FramebufferAttachTextureType.Texture2D, 0);
        }
    }

    public int Width { get; }
    public int Height { get; }

    public GpuPicture Picture(int number = 0) => pictures[number];

    /// <summary>All drawing goes here until <see cref="End"/>, which must come before the frame itself begins.</summary>
    public void Begin()
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(framebuffer);
        Rlgl.ActiveDrawBuffers(pictures.Length);
        Rlgl.Viewport(0, 0, Width, Height);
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
        foreach (var picture in pictures) picture.Unload();
    }
}
