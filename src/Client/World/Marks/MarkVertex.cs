using Tidehold.Client.Drawing;

namespace Tidehold.Client.World.Marks;

/// <summary>A corner of a mark as mark.vert.glsl reads it.</summary>
/// <param name="At">From the mark's object: to the right and ahead.</param>
/// <param name="Shape">Its kind, its length and its width.</param>
readonly record struct MarkVertex(Vector3 Place, Vector2 At, Vector4 Shape, Vector4 Color)
{
    public static VertexPart[] Layout => [new(3), new(2), new(4), new(4)];
}
