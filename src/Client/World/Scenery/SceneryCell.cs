/*
 * Turns the gathered mesh of one square into vertex arrays that can be drawn, and keeps the box
 * round them for the test of what is in view. The constructor has Split cut the triangles into
 * runs that 16-bit indices can number, and makes one array of each run. The cell owns these arrays
 * until Dispose.
 */
using System.Runtime.InteropServices;
using Tidehold.Client.Drawing;

namespace Tidehold.Client.World.Scenery;

/// <summary>What stands on one square of the map, as one mesh or a few.</summary>
sealed class SceneryCell : IDisposable
{
    /// <summary>16 bits number the vertices of a mesh.</summary>
    const int MostVertices = ushort.MaxValue;

    readonly List<VertexArray<SceneryVertex>> meshes = [];

    public SceneryCell(SceneryMesh mesh)
    {
        // Measured from the vertices and not from the square, because a model near the border may
        // reach beyond it.
        Box = new Box3(
            mesh.Vertices.Aggregate(new Vector3(float.MaxValue), (low, vertex) => Vector3.Min(low, vertex.Position)),
            mesh.Vertices.Aggregate(new Vector3(float.MinValue), (high, vertex) => Vector3.Max(high, vertex.Position)));
        foreach (var (from, to, firstVertex, lastVertex) in Split(mesh))
        {
            var indices = new ushort[to - from];
            // Indices count from the first vertex of the run: 70000 in a run that starts at 65000
            // becomes 5000.
            for (var i = 0; i < indices.Length; i++) indices[i] = (ushort)(mesh.Triangles[from + i] - firstVertex);
            meshes.Add(new VertexArray<SceneryVertex>(CollectionsMarshal.AsSpan(mesh.Vertices)[firstVertex..(lastVertex + 1)], indices, SceneryVertex.Layout));
        }
    }

    public Box3 Box { get; }

    public void Draw(DrawCount count)
    {
        foreach (var mesh in meshes) mesh.Draw(count);
    }

    public void Dispose()
    {
        foreach (var mesh in meshes) mesh.Dispose();
    }

    /// <summary>Things were added one after the other, so their triangles and vertices run on together.</summary>
    static IEnumerable<(int From, int To, int FirstVertex, int LastVertex)> Split(SceneryMesh mesh)
    {
        var (from, first, last) = (0, 0, 0);
        for (var i = 0; i < mesh.Triangles.Count; i += 3)
        {
            var highest = Math.Max(mesh.Triangles[i], Math.Max(mesh.Triangles[i + 1], mesh.Triangles[i + 2]));
            // The highest index within a run is 65534. With first at 0, a triangle that reaches
            // vertex 65535 opens the next run.
            if (highest - first >= MostVertices)
            {
                yield return (from, i, first, last);
                (from, first) = (i, last + 1);
            }
            last = Math.Max(last, highest);
        }
        // The last run has no triangle after it to close it; a mesh without triangles yields none.
        if (from < mesh.Triangles.Count) yield return (from, mesh.Triangles.Count, first, last);
    }
}
