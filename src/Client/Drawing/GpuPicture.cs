using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>A texture handle that doesn't own the texture.</summary>
public readonly record struct GpuPicture(uint Id, int Width, int Height)
{
    const int WrapS = 0x2802, WrapT = 0x2803, Nearer = 0x2800, Farther = 0x2801;
    const int Repeat = 0x2901, ClampToEdge = 0x812F, Linear = 0x2601, LinearOfLevels = 0x2703, Nearest = 0x2600;

    /// <summary>Puts the picture into the slot that a sampler was bound to.</summary>
    public void Bind(int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(Id);
        Rlgl.ActiveTextureSlot(0);
    }

    internal void Filter(TextureFilter filter, TextureWrap wrap)
    {
        Rlgl.TextureParameters(Id, Nearer, filter == TextureFilter.Point ? Nearest : Linear);
        Rlgl.TextureParameters(Id, Farther, filter switch { TextureFilter.Point => Nearest, TextureFilter.Bilinear => Linear, _ => LinearOfLevels });
        Rlgl.TextureParameters(Id, WrapS, wrap == TextureWrap.Repeat ? Repeat : ClampToEdge);
        Rlgl.TextureParameters(Id, WrapT, wrap == TextureWrap.Repeat ? Repeat : ClampToEdge);
    }
}
