namespace Tidehold.Client.Drawing;

/// <summary>Four small numbers of a vertex.</summary>
public readonly record struct Bytes(byte X, byte Y, byte Z, byte W)
{
    /// <summary>Of numbers from 0 to 1, for <see cref="VertexNumber.Share"/>.</summary>
    public static Bytes Shares(float x, float y, float z, float w) => new(Share(x), Share(y), Share(z), Share(w));

    /// <summary>Of numbers from -1 to 1, for <see cref="VertexNumber.SignedShare"/>.</summary>
    public static Bytes Signed(Vector3 v, float w = 0) => new(SignedShare(v.X), SignedShare(v.Y), SignedShare(v.Z), SignedShare(w));

    static byte Share(float number) => (byte)MathF.Round(Math.Clamp(number, 0, 1) * 255);

    static byte SignedShare(float number) => (byte)(sbyte)MathF.Round(Math.Clamp(number, -1, 1) * 127);
}
