namespace Tidehold.Client.Drawing;

/// <summary>
/// Quads that are written anew each frame and drawn in one call: fill <see cref="Add"/>'s four vertices,
/// set shader and textures, then <see cref="Draw"/>.
/// </summary>
public sealed class QuadStream<T> : IDisposable where T : unmanaged
{
    readonly T[] vertices;
    readonly VertexArray<T> array;
    int used;

    public QuadStream(int capacity, params ReadOnlySpan<VertexPart> layout)
    {
        vertices = new T[capacity * 4];
        var indices = new ushort[capacity * 6];
        ReadOnlySpan<ushort> corners = [0, 1, 2, 0, 2, 3];
        for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + corners[i % 6]);
        array = new VertexArray<T>(vertices, indices, layout, changes: true);
    }

    public int Count => used / 4;
    public bool IsFull => used == vertices.Length;

    /// <summary>The corners of the next quad, in turn around it. When the stream is full, the last quad is written over.</summary>
    public Span<T> Add()
    {
        if (!IsFull) used += 4;
        return vertices.AsSpan(used - 4, 4);
    }

    /// <summary>Draws what was added since the last time.</summary>
    public void Draw(DrawCount count)
    {
        if (used == 0) return;
        array.Update(vertices.AsSpan(0, used));
        array.Draw(count, 0, used / 4 * 6);
        used = 0;
    }

    public void Dispose() => array.Dispose();
}
