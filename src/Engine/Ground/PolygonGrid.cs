namespace Tidehold.Engine.Ground;

/// <summary>A uniform grid over a mesh's polygons, for point location.</summary>
sealed class PolygonGrid
{
    const float CellSize = 4;

    static readonly Vector2 Margin = new(64);

    readonly Bounds bounds;
    readonly int columns, rows;
    readonly int[][] cells;

    public PolygonGrid(NavEdge[][] polygons)
    {
        bounds = polygons.Aggregate(Bounds.Nothing, (all, polygon) => all.With(BoundsOf(polygon)));
        var size = bounds.Max - bounds.Min;
        (columns, rows) = ((int)(size.X / CellSize) + 1, (int)(size.Y / CellSize) + 1);

        var lists = new List<int>[columns * rows];
        for (var i = 0; i < lists.Length; i++) lists[i] = [];
        for (var i = 0; i < polygons.Length; i++)
        {
            var around = BoundsOf(polygons[i]);
            var (left, bottom) = Cell(around.Min);
            var (right, top) = Cell(around.Max);
            for (var z = bottom; z <= top; z++)
                for (var x = left; x <= right; x++)
                    lists[z * columns + x].Add(i);
        }
        cells = [.. lists.Select(list => list.ToArray())];
    }

    public ReadOnlySpan<int> this[int column, int row] =>
        (uint)column < (uint)columns && (uint)row < (uint)rows ? cells[row * columns + column] : [];

    /// <summary>Pulls a far point to the rim of the grid, where distances neither overflow nor lose their precision.</summary>
    public Vector2 Clamp(Vector2 point) => Vector2.MinNumber(Vector2.MaxNumber(point, bounds.Min - Margin), bounds.Max + Margin);

    /// <summary>The cell of a point, or the one nearest to it.</summary>
    public (int Column, int Row) Cell(Vector2 point)
    {
        var at = (point - bounds.Min) / CellSize;
        return (Math.Clamp((int)at.X, 0, columns - 1), Math.Clamp((int)at.Y, 0, rows - 1));
    }

    /// <summary>Whether a ring of cells around a point can hold something nearer than a squared distance.</summary>
    public bool Reaches(int ring, float distanceSquared)
    {
        var nearest = (ring - 1) * CellSize;
        return ring < Math.Max(columns, rows) && (nearest <= 0 || nearest * nearest < distanceSquared);
    }

    static Bounds BoundsOf(NavEdge[] polygon) => polygon.Aggregate(Bounds.Nothing, (all, edge) => all.With(new Bounds(edge.From, edge.From)));
}
