/*
 * Adds up face normals around a point to give each corner one normal for light and one for the
 * outline. The constructor computes a normal per triangle and lists the faces that meet at each
 * rounded position; At then sums over that list.
 */
namespace Tidehold.Client.Models;

/// <summary>Normals at the corners of faces: faces that meet at a small angle share one.</summary>
sealed class FaceNormals
{
    readonly List<Vector3> points;
    readonly Vector3[] normals;
    readonly float smooth;
    readonly Dictionary<Vector3, List<int>> meeting = [];

    public FaceNormals(List<Vector3> points, int[] triangles, float smoothDegrees)
    {
        this.points = points;
        // Compared with a dot product, so a smaller angle means a larger cosine: 60 degrees gives
        // 0.5.
        smooth = MathF.Cos(float.DegreesToRadians(smoothDegrees));
        normals = new Vector3[triangles.Length / 3];
        for (var face = 0; face < normals.Length; face++)
        {
            var (a, b, c) = (points[triangles[face * 3]], points[triangles[face * 3 + 1]], points[triangles[face * 3 + 2]]);
            // Left unnormalized: its length is twice the face's area, which weights the sums in
            // At.
            normals[face] = Vector3.Cross(b - a, c - a);
            foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            {
                if (!meeting.TryGetValue(Key(corner), out var faces)) meeting[Key(corner)] = faces = [];
                faces.Add(face);
            }
        }
    }

    public bool IsEmpty(int face) => normals[face].Length() < 1e-9f;

    /// <summary>For light and for the outline. Larger faces count more.</summary>
    public (Vector3 Normal, Vector3 Outwards) At(int point, int face)
    {
        // The face must not be empty, or this divides by zero; MeshBuilder skips those first.
        var own = Vector3.Normalize(normals[face]);
        Vector3 near = default, all = default;
        foreach (var other in meeting[Key(points[point])])
        {
            if (IsEmpty(other)) continue;
            all += normals[other];
            if (Vector3.Dot(Vector3.Normalize(normals[other]), own) >= smooth) near += normals[other];
        }
        near = Vector3.Normalize(near);
        // Opposite faces can cancel out.
        return (near, all.Length() < 1e-9f ? near : Vector3.Normalize(all));
    }

    // Adding zero turns -0 into 0, which hashes otherwise.
    static Vector3 Key(Vector3 point) => Vector3.Round(point * 2000) + Vector3.Zero;
}
