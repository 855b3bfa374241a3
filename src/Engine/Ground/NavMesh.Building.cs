using Clipper2Lib;

namespace Tidehold.Engine.Ground;

public sealed partial class NavMesh
{
    /// <summary>How far, in metres, the mesh may cut the rounding of a corner.</summary>
    const double Coarseness = 0.04;

    /// <summary>Paths keep this far from corners, so that no rounding error leads into a wall.</summary>
    const float BendClearance = 0.01f;

    /// <summary>
    /// The mesh of all ground inside the rim on which a unit of a radius can stand. Obstacles, and whatever they close
    /// off, are inside walls.
    /// </summary>
    public static NavMesh Build(IReadOnlyList<Vector2> rim, IEnumerable<IReadOnlyList<Vector2>> obstacles, float unitRadius)
    {
        var areas = new PolyTree64();
        Clipper.BooleanOp(ClipType.Difference, Grow([rim], -unitRadius), Grow(obstacles, unitRadius), areas, FillRule.NonZero);
        var widest = areas.Cast<PolyPath64>().MaxBy(area => area.Area())
            ?? throw new ArgumentException($"Nobody with a radius of {unitRadius} can stand inside the rim.");
        var walls = new Paths64(widest.Cast<PolyPath64>().Select(hole => hole.Polygon!));

        var parts = new ConvexParts();
        parts.Add([widest.Polygon!, .. walls]);
        var openCount = parts.Polygons.Count;
        parts.Add(Clipper.ReversePaths(walls));

        int[] kinds = [.. parts.Polygons.Select((_, i) => i < openCount ? OpenGround : InsideWalls)];
        var polygons = Link(parts);
        return new NavMesh(polygons, kinds, FindBends(polygons, kinds, parts.Corners.Count));
    }

    static Paths64 Grow(IEnumerable<IReadOnlyList<Vector2>> outlines, double by)
    {
        var tolerance = ConvexParts.ToUnits(Coarseness);
        var whole = Clipper.Union(new Paths64(ConvexParts.ToPaths(outlines).Select(CounterClockwise)), FillRule.NonZero);
        var grown = Clipper.InflatePaths(whole, ConvexParts.ToUnits(by), JoinType.Round, EndType.Polygon, arcTolerance: tolerance);
        return Clipper.SimplifyPaths(grown, tolerance);
    }

    static Path64 CounterClockwise(Path64 path) => Clipper.IsPositive(path) ? path : Clipper.ReversePath(path);

    static NavEdge[][] Link(ConvexParts parts)
    {
        var places = new Dictionary<(int From, int To), (int Polygon, int Number)>();
        for (var i = 0; i < parts.Polygons.Count; i++)
            for (var k = 0; k < parts.Polygons[i].Length; k++)
                places[ConvexParts.EdgeOf(parts.Polygons[i], k)] = (i, k);

        return [.. parts.Polygons.Select(polygon => polygon.Select((_, k) =>
        {
            var (from, to) = ConvexParts.EdgeOf(polygon, k);
            var edge = new NavEdge(parts.Corners[from], parts.Corners[to], from, to);
            return places.TryGetValue((to, from), out var twin) ? edge with { Neighbour = twin.Polygon, Twin = twin.Number } : edge;
        }).ToArray())];
    }

    /// <summary>Paths bend only at convex wall corners: for each, the offset that clears it.</summary>
    static Vector2[] FindBends(NavEdge[][] polygons, int[] areas, int corners)
    {
        var into = new Vector2[corners];
        var outOf = new Vector2[corners];
        for (var i = 0; i < polygons.Length; i++)
            foreach (var edge in polygons[i])
            {
                if (areas[i] != OpenGround || (edge.Neighbour >= 0 && areas[edge.Neighbour] == OpenGround)) continue;
                outOf[edge.FromCorner] = into[edge.ToCorner] = Vector2.Normalize(edge.To - edge.From);
            }
        return [.. into.Zip(outOf, (before, after) =>
            GroundPlane.Cross(before, after) < -1e-3f ? Vector2.Normalize(before - after) * BendClearance : Vector2.Zero)];
    }
}
