namespace Tidehold.Client.Models;

/// <summary>A built and painted model, ready for the graphics card.</summary>
public sealed record ModelMesh(ModelVertex[] Vertices, ushort[] Triangles)
{
    public float Height { get; } = Vertices.Length == 0 ? 0 : Vertices.Max(v => v.Position.Y);
}
