using Tidehold.Client.Drawing;
using Tidehold.Client.Models;

namespace Tidehold.Client.World.Figures;

/// <summary>
/// A model on the graphics card: first the inside-out hull that makes the outline, then the body. Both go
/// in one draw.
/// </summary>
sealed class FigureMesh : IDisposable
{
    readonly VertexArray<FigureVertex> array;
    readonly int hullIndices;

    public FigureMesh(ModelMesh mesh)
    {
        var vertices = new List<FigureVertex>();
        var indices = new List<ushort>();
        AddHull(mesh, vertices, indices);
        hullIndices = indices.Count;
        var first = vertices.Count;
        foreach (var vertex in mesh.Vertices) vertices.Add(FigureVertex.Body(vertex));
        foreach (var index in mesh.Triangles) indices.Add((ushort)(first + index));
        array = new VertexArray<FigureVertex>(vertices.ToArray(), indices.ToArray(), FigureVertex.Layout);
        Height = mesh.Height;
        Girth = mesh.Girth;
    }

    public float Height { get; }

    /// <summary>How far most of it reaches to the sides.</summary>
    public float Girth { get; }

    public void Draw(DrawCount count) => array.Draw(count);

    public void DrawHull(DrawCount count) => array.Draw(count, 0, hullIndices);

    public void DrawBody(DrawCount count) => array.Draw(count, hullIndices, array.IndexCount - hullIndices);

    public void Dispose() => array.Dispose();

    /// <summary>Vertices that the body splits for their normals are welded here.</summary>
    static void AddHull(ModelMesh mesh, List<FigureVertex> vertices, List<ushort> indices)
    {
        var welded = new Dictionary<(Vector3, Vector3), ushort>();
        var place = new ushort[mesh.Vertices.Length];
        for (var i = 0; i < place.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            var key = (vertex.Position, Vector3.Round(vertex.Outwards * 20));
            if (!welded.TryGetValue(key, out place[i]))
            {
                welded[key] = place[i] = (ushort)vertices.Count;
                vertices.Add(FigureVertex.Hull(vertex));
            }
        }
        for (var i = 0; i < mesh.Triangles.Length; i += 3)
        {
            if (mesh.Vertices[mesh.Triangles[i]].Outwards == Vector3.Zero) continue;
            indices.Add(place[mesh.Triangles[i]]);
            indices.Add(place[mesh.Triangles[i + 2]]);
            indices.Add(place[mesh.Triangles[i + 1]]);
        }
    }
}
