using System.Numerics;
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
    public Shares DarkAndMelt;

    /// <summary>The main colour and the opacity.</summary>
    public Shares MainAndAlpha;

    /// <summary>How much it covers what lies behind.</summary>
    public Shares Cover;
}

/// <summary>Four numbers from 0 to 1, a byte each.</summary>
public readonly struct Shares(float x, float y, float z, float w)
{
    readonly byte x = Byte(x), y = Byte(y), z = Byte(z), w = Byte(w);

    public Shares(Vector3 colour, float w) : this(colour.X, colour.Y, colour.Z, w) { }

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
