using System.Runtime.InteropServices;
using Tidehold.Client.Models.Shapes;

namespace Tidehold.Client.Models;

/// <summary>
/// Paints each vertex once. Occluded vertices move down their colour ramp, edges and heights up it; blending
/// with black instead would look like soot, not like paint.
/// </summary>
sealed class VertexPainter(MeshBuilder mesh, Paints paints, bool hasGround)
{
    const int Rays = 40;

    static readonly Vector3[] rays = SpreadRays();

    readonly float height = mesh.Vertices.Max(v => v.Position.Y);

    public void Paint()
    {
        var hidden = Occlusion();
        var edges = Edges();
        var vertices = CollectionsMarshal.AsSpan(mesh.Vertices);
        for (var i = 0; i < vertices.Length; i++)
            Paint(ref vertices[i], mesh.Parts[i], mesh.Tones[i], hidden[i] * mesh.Parts[i].Shade, edges[i]);
    }

    void Paint(ref ModelVertex vertex, Part part, float tone, float hidden, float edge)
    {
        var glows = part.Glow >= 0.5f;
        if (!glows) tone += edge - 0.85f * hidden + 0.14f * (vertex.Position.Y / MathF.Max(0.1f, height) - 0.5f);
        vertex.Colour = paints.Mix(part.Paint, tone);
        if (part.Top is { } top && Covered(vertex, top) is var covered and > 0)
        {
            vertex.Colour = Vector3.Lerp(vertex.Colour, paints.Mix(top.Paint, tone - 0.12f), covered);
            if (covered > 0.5f) vertex.Shine = 0;
        }
        if (!glows) vertex.Colour *= 1 - 0.28f * Math.Clamp(hidden * 1.3f - 0.15f, 0, 1);
    }

    /// <summary>Moss lies in patches on upward faces.</summary>
    static float Covered(in ModelVertex vertex, TopPaint top)
    {
        var at = vertex.Position;
        var patch = 0.5f * MathF.Sin(at.X * 5.1f + at.Z * 3.7f + MathF.Sin(at.Z * 6.3f) * 1.7f);
        var looksUp = Math.Clamp((vertex.Normal.Y - top.From) * 5 + 0.5f, 0, 1);
        return looksUp * Math.Clamp(top.Amount + patch * (top.Amount < 1 ? 1.3f : 0.4f), 0, 1);
    }

    float[] Occlusion()
    {
        var tree = new TriangleTree(mesh.Vertices, mesh.Triangles);
        var reach = 0.45f * Math.Clamp(height, 1, 2.4f);
        var hidden = new float[mesh.Vertices.Count];
        Parallel.For(0, hidden.Length, MeshWork.Loop, i =>
        {
            var vertex = mesh.Vertices[i];
            var up = vertex.Normal;
            var x = Vector3.Normalize(Vector3.Cross(MathF.Abs(up.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX, up));
            var z = Vector3.Cross(up, x);
            var sum = 0f;
            foreach (var ray in rays)
            {
                var direction = x * ray.X + up * ray.Y + z * ray.Z;
                var distance = tree.Hit(vertex.Position + up * 0.012f, direction, reach);
                if (hasGround && direction.Y < 0 && -(vertex.Position.Y + 0.01f) / direction.Y is var ground and > 0 && ground < distance)
                    distance = ground * 1.2f;
                if (distance < reach) sum += 1 - distance / reach;
            }
            hidden[i] = sum / Rays;
        });
        return hidden;
    }

    /// <summary>How much each vertex stands on a convex edge.</summary>
    float[] Edges()
    {
        var edges = new float[mesh.Vertices.Count];
        var count = new int[edges.Length];
        for (var i = 0; i < mesh.Triangles.Count; i++)
        {
            var (a, b) = (mesh.Triangles[i], mesh.Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            var across = mesh.Vertices[a].Position - mesh.Vertices[b].Position;
            if (across.Length() < 1e-4f) continue;
            var bend = Vector3.Dot(mesh.Vertices[a].Outwards - mesh.Vertices[b].Outwards, Vector3.Normalize(across));
            foreach (var vertex in (ReadOnlySpan<int>)[a, b])
            {
                edges[vertex] += bend;
                count[vertex]++;
            }
        }
        for (var i = 0; i < edges.Length; i++)
            edges[i] = count[i] == 0 ? 0 : Math.Clamp((edges[i] / count[i] - 0.32f) * 0.9f, 0, 0.32f);
        return edges;
    }

    /// <summary>Cosine-weighted: more rays along the normal than along the face.</summary>
    static Vector3[] SpreadRays()
    {
        var rays = new Vector3[Rays];
        for (var i = 0; i < Rays; i++)
        {
            var share = (i + 0.5f) / Rays;
            var (z, x) = MathF.SinCos(i * 2.39996f);
            rays[i] = new Vector3(MathF.Sqrt(share) * x, MathF.Sqrt(1 - share), MathF.Sqrt(share) * z);
        }
        return rays;
    }
}
