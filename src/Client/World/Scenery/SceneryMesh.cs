using Tidehold.Client.Models;

namespace Tidehold.Client.World.Scenery;

/// <summary>Gathers what stands in one cell of the map. Faces are given counter-clockwise, seen from outside and from above with north up.</summary>
sealed class SceneryMesh(Daylight light)
{
    public List<SceneryVertex> Vertices { get; } = [];
    public List<int> Triangles { get; } = [];

    /// <summary>A flat face of one paint; the colour of its lower corners may differ.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 colour, float foot = 1)
    {
        var normal = Vector3.Normalize(Vector3.Cross(c - a, b - a));
        var start = Vertices.Count;
        var low = MathF.Min(MathF.Min(a.Y, b.Y), MathF.Min(c.Y, d.Y)) + 0.05f;
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c, d])
            Vertices.Add(SceneryVertex.Make(corner, light.On(corner.Y < low ? colour * foot : colour, normal)));
        foreach (var index in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) Triangles.Add(start + index);
    }

    /// <summary>A flat face with more corners, fanned from its first.</summary>
    public void Fan(ReadOnlySpan<Vector3> corners, Vector3 normal, Func<Vector3, Vector3> colourAt)
    {
        var start = Vertices.Count;
        foreach (var corner in corners) Vertices.Add(SceneryVertex.Make(corner, light.On(colourAt(corner), normal)));
        for (var i = 2; i < corners.Length; i++)
        {
            Triangles.Add(start);
            Triangles.Add(start + i - 1);
            Triangles.Add(start + i);
        }
    }

    /// <summary>A model that stands somewhere.</summary>
    /// <param name="side">The colour of whose it is.</param>
    public void Add(ModelMesh mesh, Vector3 place, float yaw, float size, Vector3 side, float brightness)
    {
        var turn = Matrix4x4.CreateScale(-1, 1, 1) * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw));
        var start = Vertices.Count;
        foreach (var vertex in mesh.Vertices)
        {
            var sidePaint = side * (0.55f + 0.2f * Vector3.Sum(vertex.Colour));
            var paint = Vector3.Lerp(vertex.Colour, sidePaint, vertex.Team) * brightness;
            var lit = light.On(paint, Vector3.TransformNormal(vertex.Normal, turn), vertex.Glow);
            Vertices.Add(SceneryVertex.Make(place + Vector3.Transform(vertex.Position * size, turn), lit, vertex.Sway * size, place.Y));
        }
        foreach (var index in mesh.Triangles) Triangles.Add(start + index);
    }
}
