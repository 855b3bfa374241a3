using Clipper2Lib;

namespace Tidehold.Engine.Ground;

/// <summary>An area cut into convex polygons that share their corners.</summary>
sealed class ConvexParts
{
    const double UnitsPerMetre = 1000;

    readonly Dictionary<Point64, int> numbers = [];
    readonly Dictionary<(int From, int To), int[]> byEdge = [];

    /// <summary>All corners, each once.</summary>
    public List<Vector2> Corners { get; } = [];

    /// <summary>Corner indices, counter-clockwise.</summary>
    public List<int[]> Polygons { get; } = [];

    /// <summary>The parts of an area given by its outline and the outlines of its holes.</summary>
    public static ConvexParts Of(IEnumerable<IReadOnlyList<Vector2>> outlines)
    {
        var parts = new ConvexParts();
        parts.Add(Clipper.Union(ToPaths(outlines), FillRule.EvenOdd));
        return parts;
    }

    /// <summary>Cuts up an area: outer paths counter-clockwise, holes clockwise. Returns the indices of its polygons.</summary>
    public Range Add(Paths64 area)
    {
        if (Clipper.Triangulate(area, out var triangles, useDelaunay: true) != TriangulateResult.success)
            throw new ArgumentException("The outlines cross each other: draw them so that no two lines cross.");

        var first = Polygons.Count;
        byEdge.Clear();
        var seams = new List<(int From, int To)>();
        foreach (var triangle in triangles)
        {
            int[] polygon = [.. triangle.Select(Number)];
            for (var i = 0; i < polygon.Length; i++)
            {
                var edge = EdgeOf(polygon, i);
                byEdge[edge] = polygon;
                if (byEdge.ContainsKey((edge.To, edge.From))) seams.Add(edge);
            }
        }
        // Merging across the longest edges first leaves few, compact polygons.
        foreach (var seam in seams.OrderByDescending(s => Vector2.DistanceSquared(Corners[s.From], Corners[s.To]))) Merge(seam);
        Polygons.AddRange(byEdge.Values.Distinct());
        return first..Polygons.Count;
    }

    public static (int From, int To) EdgeOf(int[] polygon, int number) => (polygon[number], polygon[(number + 1) % polygon.Length]);

    public static Paths64 ToPaths(IEnumerable<IReadOnlyList<Vector2>> outlines) =>
        new(outlines.Select(outline => new Path64(outline.Select(ToPoint))));

    public static double ToUnits(double metres) => metres * UnitsPerMetre;

    static Point64 ToPoint(Vector2 point) => new(point.X * UnitsPerMetre, point.Y * UnitsPerMetre);

    int Number(Point64 point)
    {
        if (numbers.TryGetValue(point, out var number)) return number;
        Corners.Add(new Vector2((float)(point.X / UnitsPerMetre), (float)(point.Y / UnitsPerMetre)));
        return numbers[point] = Corners.Count - 1;
    }

    /// <summary>Merges the polygons on both sides of an edge if the result is convex.</summary>
    void Merge((int From, int To) seam)
    {
        var left = byEdge[seam];
        var right = byEdge[(seam.To, seam.From)];
        int[] joined = [.. From(left, seam.To), .. From(right, seam.From)];
        if (!TurnsLeftAt(joined, 0) || !TurnsLeftAt(joined, left.Length - 1)) return;

        byEdge.Remove(seam);
        byEdge.Remove((seam.To, seam.From));
        for (var i = 0; i < joined.Length; i++) byEdge[EdgeOf(joined, i)] = joined;
    }

    /// <summary>A polygon's corners from one of them on, without the last.</summary>
    static IEnumerable<int> From(int[] polygon, int corner)
    {
        var start = Array.IndexOf(polygon, corner);
        return Enumerable.Range(start, polygon.Length - 1).Select(i => polygon[i % polygon.Length]);
    }

    bool TurnsLeftAt(int[] polygon, int corner)
    {
        var before = Corners[polygon[(corner + polygon.Length - 1) % polygon.Length]];
        var at = Corners[polygon[corner]];
        var after = Corners[polygon[(corner + 1) % polygon.Length]];
        var turn = GroundPlane.Cross(at - before, after - at);
        return turn > 0 || (turn == 0 && before != after);
    }
}
