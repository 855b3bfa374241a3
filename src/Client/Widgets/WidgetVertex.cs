using System.Runtime.InteropServices;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Widgets;

/// <summary>A corner of a quad on the screen, as widget.vert.glsl reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
struct WidgetVertex
{
    public Vector2 Position;
    public Vector2 PictureAt;
    public uint Tint;
    public Vector2 BoxAt;
    public Vector4 Box;
    public Vector4 Cut;
    public Vector3 Treatment;

    public static VertexPart[] Layout =>
    [
        new(2), new(2), new(4, VertexNumber.Share), new(2), new(4), new(4), new(3),
    ];
}
