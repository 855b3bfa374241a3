using Raylib_cs;
using SkiaSharp;

namespace Tidehold.Client.Drawing;

/// <summary>A picture on the graphics card.</summary>
public sealed class Texture : IDisposable
{
    readonly Texture2D raylib;

    /// <summary>A picture as it was painted; its colours stay premultiplied if they were.</summary>
    public unsafe Texture(SKBitmap picture)
    {
        if (picture.ColorType != SKColorType.Rgba8888) throw new ArgumentException("Paint in Rgba8888.");
        raylib = Raylib.LoadTextureFromImage(new Image
        {
            Data = (void*)picture.GetPixels(),
            Width = picture.Width,
            Height = picture.Height,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        });
        Raylib.GenTextureMipmaps(ref raylib);
        Raylib.SetTextureFilter(raylib, TextureFilter.Trilinear);
    }

    public static Texture Load(string file)
    {
        using var read = SKBitmap.Decode(file) ?? throw new IOException($"The picture {file} can't be read.");
        using var picture = read.Copy(SKColorType.Rgba8888);
        return new Texture(picture);
    }

    /// <summary>Puts the picture into the slot that a sampler was bound to.</summary>
    public void Bind(int slot) => new GpuPicture(raylib.Id, raylib.Width, raylib.Height).Bind(slot);

    /// <summary>Draws the picture over the whole window, cropped to its proportions.</summary>
    public void Cover(Vector2 window)
    {
        var size = new Vector2(raylib.Width, raylib.Height);
        var scale = MathF.Max(window.X / size.X, window.Y / size.Y);
        Raylib.DrawTextureEx(raylib, (window - size * scale) / 2, rotation: 0, scale, Raylib_cs.Color.White);
    }

    public void Dispose() => Raylib.UnloadTexture(raylib);
}
