using System.Runtime.InteropServices;

namespace Tidehold.Client.Drawing;

/// <summary>The few functions of OpenGL that Raylib doesn't offer. They need an open window.</summary>
static unsafe class OpenGl
{
    const uint RendererName = 0x1F01, Texture2D = 0x0DE1, TextureMaxLevel = 0x813D;

    static readonly nint library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "opengl32.dll" : "libGL.so.1");
    static readonly delegate* unmanaged<uint, nint> getString = (delegate* unmanaged<uint, nint>)NativeLibrary.GetExport(library, "glGetString");
    static readonly delegate* unmanaged<void> finish = (delegate* unmanaged<void>)NativeLibrary.GetExport(library, "glFinish");
    static readonly delegate* unmanaged<uint, uint, int, void> texParameter =
        (delegate* unmanaged<uint, uint, int, void>)NativeLibrary.GetExport(library, "glTexParameteri");

    /// <summary>What draws: a graphics card, or a program in its place.</summary>
    public static string? Renderer => Marshal.PtrToStringUTF8(getString(RendererName));

    /// <summary>Waits until all that was asked for is drawn.</summary>
    public static void Finish() => finish();

    /// <summary>Keeps a texture from being read at mip levels beyond its last good one.</summary>
    public static void LimitLevels(uint texture, int levels)
    {
        Raylib_cs.Rlgl.EnableTexture(texture);
        texParameter(Texture2D, TextureMaxLevel, levels - 1);
        Raylib_cs.Rlgl.DisableTexture();
    }
}
