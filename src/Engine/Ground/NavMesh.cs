namespace Tidehold.Engine.Ground;

/// <summary>
/// Where units can stand and walk: convex polygons, each of one area. It never changes once built, so that all rooms
/// of a process share it.
/// </summary>
public sealed partial class NavMesh
{
    /// <summary>The areas, as bits of an area mask.</summary>
    public const int OpenGround = 1, InsideWalls = 8;

    /// <summary>An agent stops this far before an edge, so that rounding can't put it outside.</summary>
    const float Gap = 1e-3f;
    const float Tolerance = 1e-4f;

    readonly NavEdge[][] polygons;
    readonly int[] areas;
    readonly Vector2[] bends;
    readonly PolygonGrid grid;

    NavMesh(NavEdge[][] polygons, int[] areas, Vector2[] bends)
    {
        (this.polygons, this.areas, this.bends) = (polygons, areas, bends);
        grid = new PolygonGrid(polygons);
    }

    internal int CornerCount => bends.Length;

    internal ReadOnlySpan<NavEdge> Edges(int polygon) => polygons[polygon];

    internal bool IsOpen(int polygon, int allowed) => polygon >= 0 && (areas[polygon] & allowed) != 0;

    /// <summary>For a corner at which paths can bend, the offset that clears it; zero for all others.</summary>
    internal Vector2 Bend(int corner) => bends[corner];

    public bool Contains(Vector2 point, int allowed = OpenGround) => Find(point, allowed) >= 0;

    /// <summary>The point itself, or the nearest one where one may stand.</summary>
    public Foothold Nearest(Vector2 point, int allowed = OpenGround)
    {
        point = grid.Clamp(point);
        var inside = Find(point, allowed);
        if (inside >= 0) return new Foothold(point, inside);

        var nearest = new Foothold(point, -1);
        var shortest = float.MaxValue;
        var (column, row) = grid.Cell(point);
        for (var ring = 0; grid.Reaches(ring, shortest); ring++)
            for (var z = row - ring; z <= row + ring; z++)
            {
                var isWholeRow = Math.Abs(z - row) == ring;
                for (var x = column - ring; x <= column + ring; x += isWholeRow ? 1 : 2 * ring)
                    foreach (var polygon in grid[x, z])
                        if (IsOpen(polygon, allowed)) KeepNearer(polygon, point, ref nearest, ref shortest);
            }
        if (nearest.Polygon < 0) throw new ArgumentException($"The mesh has no ground of the areas {allowed}.");
        return nearest;
    }

    /// <summary>
    /// The nearest ground to a point, preferring the side that faces the walker if it isn't much farther: so
    /// a tower is approached from where one stands.
    /// </summary>
    public Foothold Nearest(Vector2 point, Vector2 seenFrom, int allowed = OpenGround)
    {
        var nearest = Nearest(point, allowed);
        var inside = Find(point, ~allowed);
        if (nearest.Point == point || inside < 0) return nearest;

        var facing = new Foothold(point, inside);
        Walk(ref facing, seenFrom, ~allowed, out _);
        var isNear = Vector2.Distance(facing.Point, point) < Vector2.Distance(nearest.Point, point) * 1.25f;
        return isNear ? Nearest(facing.Point, allowed) : nearest;
    }

    void KeepNearer(int polygon, Vector2 point, ref Foothold nearest, ref float shortest)
    {
        foreach (ref readonly var edge in polygons[polygon].AsSpan())
        {
            var candidate = edge.Nearest(point);
            var distance = Vector2.DistanceSquared(candidate, point);
            if (distance >= shortest) continue;
            shortest = distance;
            nearest = StopAt(edge, candidate, polygon);
        }
    }

    /// <summary>Whether one can walk straight to a point.</summary>
    public bool IsStraight(Foothold from, Vector2 to, int allowed = OpenGround) => Walk(ref from, to, allowed, out _);

    /// <summary>The point itself, or the last one before the first wall on the straight line to it.</summary>
    public Vector2 Raycast(Foothold from, Vector2 to)
    {
        Walk(ref from, to, OpenGround, out _);
        return from.Point;
    }

    /// <summary>Goes towards a point as far as one gets, sliding along what is in the way.</summary>
    public Foothold Slide(Foothold from, Vector2 to, int allowed = OpenGround)
    {
        to = grid.Clamp(to);
        for (var hits = 0; hits < 3 && !Walk(ref from, to, allowed, out var wall); hits++)
        {
            var along = new Vector2(wall.Y, -wall.X);
            to = from.Point + along * Vector2.Dot(to - from.Point, along);
        }
        return from;
    }

    /// <summary>Raycasts along the mesh; false when a closed edge stops it.</summary>
    bool Walk(ref Foothold at, Vector2 to, int allowed, out Vector2 wall)
    {
        wall = default;
        var (from, polygon) = at;
        for (var steps = 0; steps < polygons.Length; steps++)
        {
            ref readonly var exit = ref polygons[polygon][Exit(polygon, from, to)];
            var beyond = exit.Beyond(to);
            if (beyond <= Tolerance)
            {
                at = new Foothold(to, polygon);
                return true;
            }
            if (!IsOpen(exit.Neighbour, allowed))
            {
                var before = MathF.Max(-exit.Beyond(from), 0);
                at = StopAt(exit, Vector2.Lerp(from, to, before / (before + beyond)), polygon);
                wall = exit.Outward;
                return false;
            }
            polygon = exit.Neighbour;
        }
        return false;
    }

    /// <summary>
    /// The edge by which a ray leaves a polygon: it runs from the ray's right to its left. Corners decide,
    /// not distances, so that neighbours always agree and no ray slips through between them.
    /// </summary>
    int Exit(int polygon, Vector2 from, Vector2 to)
    {
        var edges = polygons[polygon];
        var ahead = to - from;
        var wasLeft = GroundPlane.Cross(ahead, edges[0].From - from) > 0;
        for (var i = 0; i < edges.Length; i++)
        {
            var isLeft = GroundPlane.Cross(ahead, edges[i].To - from) > 0;
            if (isLeft && !wasLeft) return i;
            wasLeft = isLeft;
        }

        // The ray only grazes the polygon.
        var exit = 0;
        for (var i = 1; i < edges.Length; i++)
            if (edges[i].Beyond(to) > edges[exit].Beyond(to)) exit = i;
        return exit;
    }

    Foothold StopAt(in NavEdge edge, Vector2 point, int polygon)
    {
        var inside = point - edge.Outward * Gap;
        return new Foothold(Covers(polygon, inside) ? inside : Vector2.Lerp(point, Middle(polygon), Gap), polygon);
    }

    Vector2 Middle(int polygon)
    {
        var sum = Vector2.Zero;
        foreach (ref readonly var edge in polygons[polygon].AsSpan()) sum += edge.From;
        return sum / polygons[polygon].Length;
    }

    int Find(Vector2 point, int allowed)
    {
        var (column, row) = grid.Cell(point);
        foreach (var polygon in grid[column, row])
            if (IsOpen(polygon, allowed) && Covers(polygon, point)) return polygon;
        return -1;
    }

    bool Covers(int polygon, Vector2 point)
    {
        foreach (ref readonly var edge in polygons[polygon].AsSpan())
            if (edge.Beyond(point) > Tolerance) return false;
        return true;
    }
}
