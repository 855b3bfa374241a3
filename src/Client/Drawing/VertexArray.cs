/*
 * Keeps one indexed mesh on the graphics card as a vertex array with two buffers, which this
 * object owns until Dispose. The constructor uploads both and describes the layout once, so that
 * drawing only has to bind the array. Update rewrites vertices, while the indices stay as they
 * were built. Shader and textures must be set before Draw.
 */
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Tidehold.Client.Drawing;

/// <summary>Vertices and indices on the graphics card, of whatever layout the shader reads.</summary>
public sealed unsafe class VertexArray<T> : IDisposable where T : unmanaged
{
    const int Byte = 0x1400, UnsignedByte = 0x1401, Float = 0x1406;

    readonly uint array;
    readonly uint vertexBuffer;
    readonly uint indexBuffer;

    public VertexArray(ReadOnlySpan<T> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<VertexPart> layout, bool changes = false)
    {
        // A ushort index reaches from 0 to 65535, hence 65536 vertices at most.
        if (vertices.Length > ushort.MaxValue + 1) throw new ArgumentException($"{vertices.Length} vertices are too many for one mesh.");
        IndexCount = indices.Length;
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        fixed (T* data = vertices) vertexBuffer = Rlgl.LoadVertexBuffer(data, vertices.Length * sizeof(T), changes);
        fixed (ushort* data = indices) indexBuffer = Rlgl.LoadVertexBufferElement(data, indices.Length * sizeof(ushort), dynamic: false);
        // Must run while the array and the vertex buffer are bound, because OpenGL ties each
        // attribute to the buffer bound at that moment.
        Describe(layout);
        Rlgl.DisableVertexArray();
    }

    public int IndexCount { get; }

    public void Update(ReadOnlySpan<T> vertices)
    {
        // Writes from the start of the buffer and can't enlarge it, so pass no more vertices than
        // the constructor got.
        fixed (T* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(T), 0);
    }

    public void Draw(DrawCount count) => Draw(count, 0, IndexCount);

    /// <summary>Draws some of the triangles.</summary>
    public void Draw(DrawCount count, int firstIndex, int indices)
    {
        Rlgl.EnableVertexArray(array);
        // Both numbers count indices, not triangles; with null, OpenGL reads them from the array's
        // own index buffer.
        Rlgl.DrawVertexArrayElements(firstIndex, indices, null);
        Rlgl.DisableVertexArray();
        count.Add(indices / 3);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
    }

    static void Describe(ReadOnlySpan<VertexPart> layout)
    {
        var offset = 0;
        for (var i = 0; i < layout.Length; i++)
        {
            var part = layout[i];
            var (type, normalized) = part.Number switch
            {
                VertexNumber.Share => (UnsignedByte, true),
                VertexNumber.SignedShare => (Byte, true),
                VertexNumber.Whole => (UnsignedByte, false),
                _ => (Float, false),
            };
            Rlgl.SetVertexAttribute((uint)i, part.Count, type, normalized, Unsafe.SizeOf<T>(), offset);
            Rlgl.EnableVertexAttribute((uint)i);
            offset += part.Size;
        }
        // Three floats and four shares make 12 + 4 = 16 bytes, so T must have 16 too; padding in T
        // is refused as well.
        if (offset != Unsafe.SizeOf<T>()) throw new ArgumentException($"The layout covers {offset} bytes of the {Unsafe.SizeOf<T>()} of {typeof(T).Name}.");
    }
}
