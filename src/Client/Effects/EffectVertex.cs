using System.Runtime.InteropServices;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.Effects;

/// <summary>A corner of an effect's quad: where it is, what it takes from the atlas, and how that is coloured.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct EffectVertex
{
    public static readonly VertexPart[] Layout =
        [new(3), new(2), new(4, VertexNumber.Share), new(4, VertexNumber.Share), new(4, VertexNumber.Share)];

    public Vector3 Place;
    public Vector2 Shape;

    /// <summary>The dark colour and the share melted.</summary>
    public Bytes DarkAndMelt;

    /// <summary>The main colour and the opacity.</summary>
    public Bytes MainAndAlpha;

    /// <summary>How much it covers what lies behind.</summary>
    public Bytes Cover;
}
