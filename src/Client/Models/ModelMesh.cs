using Tidehold.Engine.Ground;

namespace Tidehold.Client.Models;

/// <summary>A built and painted model, ready for the graphics card.</summary>
public sealed record ModelMesh(ModelVertex[] Vertices, ushort[] Triangles)
{
    public float Height { get; } = Vertices.Length == 0 ? 0 : Vertices.Max(v => v.Position.Y);

    /// <summary>How far most of it reaches to the sides; long weapons don't count.</summary>
    public float Girth { get; } = Vertices.Length == 0 ? 0 : Vertices.Select(v => v.Position.OnGround().Length()).Order().ElementAt(Vertices.Length * 3 / 4);
}
