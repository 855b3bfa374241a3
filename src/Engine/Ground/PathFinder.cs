namespace Tidehold.Engine.Ground;

/// <summary>
/// Any-angle A* over a mesh. From each turning point it expands the visible interval edge by edge, and
/// turns again only at occluding corners, so the path found is the shortest.
/// It reuses its buffers between searches. Each scene has its own; the mesh is shared.
/// </summary>
public sealed class PathFinder(NavMesh mesh)
{
    /// <summary>Of lengths, and of the goal, which rounding can leave between two views.</summary>
    const float Tolerance = 1e-4f;

    /// <summary>Bounds the steps from polygon to polygon around a corner.</summary>
    const int MostSteps = 10;
    const int None = -1, Refused = -2, Arrived = -1;

    /// <summary>Ends a search that degenerate input would keep going; far above what the longest path on a map takes.</summary>
    const int MostViews = 100_000;

    /// <summary>A turning point, with the path length up to it.</summary>
    readonly record struct Bend(Vector2 Point, int Corner, int Before, float Length);

    /// <summary>What can be seen from a bend through an edge, into the polygon behind it.</summary>
    readonly record struct View(int Bend, Vector2 Right, Vector2 Left, int RightCorner, int LeftCorner, int Polygon, int Entry);

    readonly List<Bend> bends = [];
    readonly List<View> views = [];
    readonly PriorityQueue<int, float> open = new();
    readonly float[] shortest = new float[mesh.CornerCount];
    readonly int[] reachedIn = new int[mesh.CornerCount];
    int search;
    int allowed;
    Foothold goal;

    /// <summary>Fills the path with the points to walk to, one after the other. False when there is no path.</summary>
    public bool Find(Foothold from, Foothold to, List<Vector2> path, int allowedAreas = NavMesh.OpenGround)
    {
        path.Clear();
        bends.Clear();
        views.Clear();
        open.Clear();
        search++;
        allowed = allowedAreas;
        from = Settle(from);
        goal = to = Settle(to);

        bends.Add(new Bend(from.Point, None, None, 0));
        if (from.Polygon == to.Polygon) return Collect(0, path);
        foreach (ref readonly var edge in mesh.Edges(from.Polygon))
            if (mesh.IsOpen(edge.Neighbour, allowed)) Open(0, edge, edge.From, edge.To);
        while (views.Count < MostViews && open.TryDequeue(out var best, out _))
        {
            var view = views[best];
            if (view.Polygon == Arrived) return Collect(view.Bend, path);
            if (view.Polygon == to.Polygon) Arrive(view);
            else Follow(view);
        }
        return false;
    }

    /// <summary>A foothold may lie a hair beyond its polygon's edge, through which nothing could be seen from there.</summary>
    Foothold Settle(Foothold at)
    {
        for (var i = 0; i < MostSteps; i++)
        {
            var polygon = at.Polygon;
            foreach (ref readonly var edge in mesh.Edges(polygon))
                if (mesh.IsOpen(edge.Neighbour, allowed) && Side(edge.From, edge.To, at.Point) < 0) at = at with { Polygon = edge.Neighbour };
            if (at.Polygon == polygon) break;
        }
        return at;
    }

    bool Collect(int last, List<Vector2> path)
    {
        path.Add(goal.Point);
        for (var bend = last; bends[bend].Before != None; bend = bends[bend].Before) path.Add(bends[bend].Point + mesh.Bend(bends[bend].Corner));
        path.Reverse();
        return true;
    }

    /// <summary>Goes on through the other edges of a polygon, which run from right to left: some seen, some hidden behind a corner.</summary>
    void Follow(in View view)
    {
        var eye = bends[view.Bend].Point;
        int aroundRight = None, aroundLeft = None;
        var edges = mesh.Edges(view.Polygon);
        for (var i = 1; i < edges.Length; i++)
        {
            ref readonly var edge = ref edges[(view.Entry + i) % edges.Length];
            if (!mesh.IsOpen(edge.Neighbour, allowed)) continue;

            var right = Cut(eye, view.Right, edge, inView: 0);
            var left = Cut(eye, view.Left, edge, inView: 1);
            if (right > 0 && TryBend(view.Bend, view.Right, view.RightCorner, ref aroundRight))
                Open(aroundRight, edge, edge.From, edge.At(right));
            if (right < left) Open(view.Bend, edge, edge.At(right), edge.At(left));
            if (left < 1 && TryBend(view.Bend, view.Left, view.LeftCorner, ref aroundLeft))
                Open(aroundLeft, edge, edge.At(left), edge.To);
        }
    }

    /// <summary>The goal lies in the polygon behind the edge.</summary>
    void Arrive(in View view)
    {
        var eye = bends[view.Bend].Point;
        var bend = view.Bend;
        var around = None;
        if (Side(eye, view.Right, goal.Point) < -Tolerance)
        {
            if (!TryBend(bend, view.Right, view.RightCorner, ref around)) return;
            bend = around;
        }
        else if (Side(eye, view.Left, goal.Point) > Tolerance)
        {
            if (!TryBend(bend, view.Left, view.LeftCorner, ref around)) return;
            bend = around;
        }
        views.Add(new View(bend, default, default, None, None, Arrived, 0));
        open.Enqueue(views.Count - 1, bends[bend].Length + Vector2.Distance(bends[bend].Point, goal.Point));
    }

    /// <summary>
    /// At which fraction of an edge, which runs from right to left, a ray from the eye crosses it: 0 when all of it lies
    /// to the left. An edge along the ray, or one that only the ray's backward half meets, counts as in view.
    /// </summary>
    static float Cut(Vector2 eye, Vector2 through, in NavEdge edge, float inView)
    {
        var start = Side(eye, through, edge.From);
        var end = Side(eye, through, edge.To);
        if (start < 0) return end > 0 ? (float)(start / (start - end)) : 1;
        if (end > 0) return 0;
        var startsLeft = start > 0;
        return startsLeft == end < 0 ? inView : startsLeft ? 0 : 1;
    }

    /// <summary>
    /// Positive when a point lies to the left of a ray. Nearly exact: a corner that shows by less than a millimetre may be
    /// the only one that the path can bend at.
    /// </summary>
    static double Side(Vector2 eye, Vector2 through, Vector2 point) =>
        ((double)through.X - eye.X) * ((double)point.Y - eye.Y) - ((double)through.Y - eye.Y) * ((double)point.X - eye.X);

    bool TryBend(int before, Vector2 point, int corner, ref int bend)
    {
        if (bend != None) return bend != Refused;
        bend = Refused;
        if (corner == None) return false;

        var length = bends[before].Length + Vector2.Distance(bends[before].Point, point);
        if (reachedIn[corner] == search && shortest[corner] < length - Tolerance) return false;
        (reachedIn[corner], shortest[corner]) = (search, length);
        bends.Add(new Bend(point, corner, before, length));
        bend = bends.Count - 1;
        return true;
    }

    void Open(int bend, in NavEdge edge, Vector2 right, Vector2 left)
    {
        var rightCorner = right == edge.From && mesh.Bend(edge.FromCorner) != default ? edge.FromCorner : None;
        var leftCorner = left == edge.To && mesh.Bend(edge.ToCorner) != default ? edge.ToCorner : None;
        views.Add(new View(bend, right, left, rightCorner, leftCorner, edge.Neighbour, edge.Twin));
        open.Enqueue(views.Count - 1, bends[bend].Length + Estimate(bends[bend].Point, right, left));
    }

    /// <summary>The heuristic: a lower bound of the path from an eye through an edge to the goal.</summary>
    float Estimate(Vector2 eye, Vector2 right, Vector2 left)
    {
        var target = goal.Point;
        var along = Vector2.Normalize(left - right);
        var outward = new Vector2(along.Y, -along.X);
        var side = Vector2.Dot(target - right, outward);
        if (side < 0) target -= 2 * side * outward;

        var straight = target - eye;
        if (GroundPlane.Cross(right - eye, straight) < 0) return Vector2.Distance(eye, right) + Vector2.Distance(right, target);
        if (GroundPlane.Cross(left - eye, straight) > 0) return Vector2.Distance(eye, left) + Vector2.Distance(left, target);
        return straight.Length();
    }
}
