namespace Tidehold.Client.Drawing;

/// <summary>One quad over the whole viewport, for shaders that fill pictures.</summary>
public sealed class ScreenQuad : IDisposable
{
    readonly VertexArray<Vector2> quad = new([new(0, 0), new(1, 0), new(1, 1), new(0, 1)], [0, 1, 2, 0, 2, 3], [new(2)]);

    public void Draw(DrawCount count) => quad.Draw(count);

    public void Dispose() => quad.Dispose();
}
