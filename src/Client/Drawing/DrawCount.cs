namespace Tidehold.Client.Drawing;

/// <summary>Counts what a frame asks of the graphics card.</summary>
public sealed class DrawCount
{
    public int Draws { get; private set; }
    public int Triangles { get; private set; }

    public void Add(int triangles)
    {
        Draws++;
        Triangles += triangles;
    }

    public void Clear() => Draws = Triangles = 0;
}
