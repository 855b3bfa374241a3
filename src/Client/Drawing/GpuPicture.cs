using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>The handle of a texture.</summary>
public readonly record struct GpuPicture(uint Id, int Width, int Height)
{
    const int WrapS = 0x2802, WrapT = 0x2803, MagFilter = 0x2800, MinFilter = 0x2801;
    const int Repeat = 0x2901, ClampToEdge = 0x812F, Linear = 0x2601, LinearMipmapLinear = 0x2703, Nearest = 0x2600;

    /// <summary>Makes a texture, with mipmaps for a trilinear filter. The caller must <see cref="Unload"/> it.</summary>
    /// <param name="pixels">Empty for a texture that will be painted.</param>
    /// <param name="levels">How many mip levels will be painted too; they are not made from the pixels then.</param>
    public static unsafe GpuPicture Load(
        ReadOnlySpan<byte> pixels, int width, int height, PixelFormat format, TextureFilter filter, TextureWrap wrap, int levels = 1)
    {
        var texture = new Texture2D { Width = width, Height = height, Mipmaps = levels, Format = format };
        fixed (byte* data = pixels) texture.Id = Rlgl.LoadTexture(data, width, height, format, texture.Mipmaps);
        if (filter == TextureFilter.Trilinear && levels == 1) Raylib.GenTextureMipmaps(ref texture);
        var picture = new GpuPicture(texture.Id, width, height);
        picture.Filter(filter, wrap);
        return picture;
    }

    public void Unload() => Rlgl.UnloadTexture(Id);

    /// <summary>Puts the picture into the slot that a sampler was bound to.</summary>
    public void Bind(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(Id);
        Rlgl.ActiveTextureSlot(0);
    }

    void Filter(TextureFilter filter, TextureWrap wrap)
    {
        Rlgl.TextureParameters(Id, MagFilter, filter == TextureFilter.Point ? Nearest : Linear);
        Rlgl.TextureParameters(Id, MinFilter, filter switch { TextureFilter.Point => Nearest, TextureFilter.Bilinear => Linear, _ => LinearMipmapLinear });
        Rlgl.TextureParameters(Id, WrapS, wrap == TextureWrap.Repeat ? Repeat : ClampToEdge);
        Rlgl.TextureParameters(Id, WrapT, wrap == TextureWrap.Repeat ? Repeat : ClampToEdge);
    }
}
