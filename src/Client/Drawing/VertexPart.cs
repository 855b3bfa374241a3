namespace Tidehold.Client.Drawing;

/// <summary>One attribute of a vertex, in the order of the shader's locations.</summary>
public readonly record struct VertexPart(int Count, VertexNumber Number = VertexNumber.Float)
{
    internal int Size => Number == VertexNumber.Float ? Count * 4 : Count;
}

public enum VertexNumber
{
    Float,

    /// <summary>A byte that the shader reads as 0 to 1.</summary>
    Share,

    /// <summary>A signed byte that the shader reads as -1 to 1.</summary>
    SignedShare,

    /// <summary>A byte that the shader reads as 0 to 255.</summary>
    Whole,
}
