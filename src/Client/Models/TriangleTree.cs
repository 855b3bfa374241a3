namespace Tidehold.Client.Models;

/// <summary>A bounding volume hierarchy for ray casts.</summary>
sealed class TriangleTree
{
    const int LeafSize = 4;

    readonly record struct Node(Vector3 Low, Vector3 High, int Left, int Start, int Count);
    readonly record struct Triangle(Vector3 Corner, Vector3 Edge1, Vector3 Edge2);

    readonly List<Node> nodes = [default];
    readonly Triangle[] triangles;

    public TriangleTree(IReadOnlyList<ModelVertex> vertices, IReadOnlyList<int> indices)
    {
        triangles = new Triangle[indices.Count / 3];
        for (var i = 0; i < triangles.Length; i++)
        {
            var corner = vertices[indices[i * 3]].Position;
            triangles[i] = new Triangle(corner, vertices[indices[i * 3 + 1]].Position - corner, vertices[indices[i * 3 + 2]].Position - corner);
        }
        Split(0, 0, triangles.Length);
    }

    /// <summary>The distance to the first hit, at most <paramref name="reach"/>.</summary>
    public float Hit(Vector3 from, Vector3 direction, float reach)
    {
        Span<int> open = stackalloc int[64];
        var count = 1;
        open[0] = 0;
        var inverse = Vector3.One / direction;
        while (count > 0)
        {
            var node = nodes[open[--count]];
            var (a, b) = ((node.Low - from) * inverse, (node.High - from) * inverse);
            var (near, far) = (Vector3.Min(a, b), Vector3.Max(a, b));
            var enter = MathF.Max(near.X, MathF.Max(near.Y, near.Z));
            var leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
            if (leave < 0 || enter > leave || enter > reach) continue;
            if (node.Count == 0)
            {
                open[count++] = node.Left;
                open[count++] = node.Left + 1;
            }
            for (var i = node.Start; i < node.Start + node.Count; i++) reach = Hit(triangles[i], from, direction, reach);
        }
        return reach;
    }

    static float Hit(in Triangle triangle, Vector3 from, Vector3 direction, float reach)
    {
        var p = Vector3.Cross(direction, triangle.Edge2);
        var det = Vector3.Dot(triangle.Edge1, p);
        if (MathF.Abs(det) < 1e-9f) return reach;
        var to = from - triangle.Corner;
        var u = Vector3.Dot(to, p) / det;
        if (u is < 0 or > 1) return reach;
        var q = Vector3.Cross(to, triangle.Edge1);
        var v = Vector3.Dot(direction, q) / det;
        if (v < 0 || u + v > 1) return reach;
        var distance = Vector3.Dot(triangle.Edge2, q) / det;
        return distance > 1e-4f && distance < reach ? distance : reach;
    }

    void Split(int node, int start, int count)
    {
        var (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        foreach (var t in triangles.AsSpan(start, count))
        {
            low = Vector3.Min(low, Vector3.Min(t.Corner, Vector3.Min(t.Corner + t.Edge1, t.Corner + t.Edge2)));
            high = Vector3.Max(high, Vector3.Max(t.Corner, Vector3.Max(t.Corner + t.Edge1, t.Corner + t.Edge2)));
        }
        if (count <= LeafSize)
        {
            nodes[node] = new Node(low, high, 0, start, count);
            return;
        }
        var size = high - low;
        var axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        triangles.AsSpan(start, count).Sort((a, b) => Middle(a, axis).CompareTo(Middle(b, axis)));
        var left = nodes.Count;
        nodes.Add(default);
        nodes.Add(default);
        nodes[node] = new Node(low, high, left, 0, 0);
        Split(left, start, count / 2);
        Split(left + 1, start + count / 2, count - count / 2);
    }

    static float Middle(in Triangle t, int axis) => t.Corner[axis] * 3 + t.Edge1[axis] + t.Edge2[axis];
}
