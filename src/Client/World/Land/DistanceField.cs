/*
 * Keeps an unsigned distance and an inside flag for each sample, joined into a signed value on
 * reading. Measure only ever lowers distances, from the reach they start at, while Fill overwrites
 * flags. Holes must therefore be added after the areas they cut. WithLine and WithArea change this
 * very field and return it for chaining.
 */
namespace Tidehold.Client.World.Land;

/// <summary>
/// How far each sample of a grid lies from lines and outlines, up to a reach. Inside an outline the
/// distance is negative.
/// </summary>
public sealed class DistanceField
{
    readonly float[] distances;
    readonly bool[] inside;

    public DistanceField(LandGrid grid, float reach)
    {
        (Grid, Reach) = (grid, reach);
        distances = new float[grid.Columns * grid.Rows];
        inside = new bool[distances.Length];
        Array.Fill(distances, reach);
    }

    public LandGrid Grid { get; }
    public float Reach { get; }

    public float this[int column, int row] => Value(row * Grid.Columns + column);

    /// <summary>Interpolated bilinearly.</summary>
    public float At(Vector2 place)
    {
        var at = (place - Grid.Min) / Grid.Step - new Vector2(0.5f);
        // Stops short of the last sample so that the next column and row exist: with 100 columns,
        // at most 98.999, which reads 98 and 99. The grid needs at least two of each.
        at = Vector2.Clamp(at, Vector2.Zero, new Vector2(Grid.Columns - 1.001f, Grid.Rows - 1.001f));
        var (column, row) = ((int)at.X, (int)at.Y);
        var (x, y) = (at.X - column, at.Y - row);
        return float.Lerp(
            float.Lerp(this[column, row], this[column + 1, row], x),
            float.Lerp(this[column, row + 1], this[column + 1, row + 1], x), y);
    }

    public DistanceField WithLine(IReadOnlyList<Vector2> line)
    {
        for (var i = 0; i + 1 < line.Count; i++) Measure(line[i], line[i + 1]);
        return this;
    }

    /// <summary>Adds an area; where two overlap, the nearer edge counts.</summary>
    public DistanceField WithArea(IReadOnlyList<Vector2> outline, bool isHole = false)
    {
        for (var i = 0; i < outline.Count; i++) Measure(outline[i], outline[(i + 1) % outline.Count]);
        Fill(outline, !isHole);
        return this;
    }

    float Value(int i) => inside[i] ? -distances[i] : distances[i];

    void Measure(Vector2 a, Vector2 b)
    {
        // Samples beyond this box are farther off than the reach, so measuring them would change
        // nothing.
        var (fromColumn, toColumn) = Grid.ColumnsOf(MathF.Min(a.X, b.X) - Reach, MathF.Max(a.X, b.X) + Reach);
        var (fromRow, toRow) = Grid.RowsOf(MathF.Min(a.Y, b.Y) - Reach, MathF.Max(a.Y, b.Y) + Reach);
        var along = b - a;
        // Keeps an edge of no length from dividing by zero; it then counts as a point.
        var length = MathF.Max(along.LengthSquared(), 1e-6f);
        for (var row = fromRow; row < toRow; row++)
            for (var column = fromColumn; column < toColumn; column++)
            {
                var to = Grid.At(column, row) - a;
                var share = Math.Clamp(Vector2.Dot(to, along) / length, 0, 1);
                ref var distance = ref distances[row * Grid.Columns + column];
                distance = MathF.Min(distance, (to - along * share).Length());
            }
    }

    /// <summary>Marks the samples between each pair of edges that a row crosses.</summary>
    void Fill(IReadOnlyList<Vector2> outline, bool value)
    {
        var crossings = new List<float>();
        for (var row = 0; row < Grid.Rows; row++)
        {
            var y = Grid.At(0, row).Y;
            crossings.Clear();
            for (var i = 0; i < outline.Count; i++)
            {
                var (a, b) = (outline[i], outline[(i + 1) % outline.Count]);
                // Counting only one end as on the row keeps a corner from being counted twice, and
                // skips level edges, which would divide by zero.
                if (a.Y <= y != b.Y <= y) crossings.Add(a.X + (b.X - a.X) * (y - a.Y) / (b.Y - a.Y));
            }
            crossings.Sort();
            for (var i = 0; i + 1 < crossings.Count; i += 2)
            {
                // Half a step inwards picks the samples whose middles lie inside: with step 1 from
                // 0, crossings at 1.2 and 3.7 give columns 1 to 3.
                var (from, to) = Grid.ColumnsOf(crossings[i] + Grid.Step / 2, crossings[i + 1] - Grid.Step / 2);
                inside.AsSpan(row * Grid.Columns + from, Math.Max(0, to - from)).Fill(value);
            }
        }
    }
}
