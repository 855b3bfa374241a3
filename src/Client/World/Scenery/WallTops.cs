using Clipper2Lib;

namespace Tidehold.Client.World.Scenery;

/// <summary>The upper faces of walls. They are drawn with the ground, which is painted straight down on them.</summary>
static class WallTops
{
    /// <summary>Triangles, three corners each, counter-clockwise from above.</summary>
    public static IEnumerable<Vector3> Of(IEnumerable<IReadOnlyList<Vector2>> outlines, float height)
    {
        var paths = new PathsD(outlines.Select(outline => new PathD(outline.Select(p => new PointD(p.X, p.Y)))));
        Clipper.Triangulate(paths, 3, out var triangles, useDelaunay: true);
        foreach (var triangle in triangles)
        {
            if (!Clipper.IsPositive(triangle)) triangle.Reverse();
            foreach (var corner in triangle) yield return new Vector3((float)corner.x, height, (float)corner.y);
        }
    }

    /// <summary>An outline moved outwards.</summary>
    public static Vector2[] Grow(IReadOnlyList<Vector2> outline, float by)
    {
        var grown = Clipper.InflatePaths([new PathD(outline.Select(p => new PointD(p.X, p.Y)))], by, JoinType.Round, EndType.Polygon);
        var largest = grown.MaxBy(path => Math.Abs(Clipper.Area(path)))!;
        if (!Clipper.IsPositive(largest)) largest.Reverse();
        return [.. largest.Select(p => new Vector2((float)p.x, (float)p.y))];
    }
}
