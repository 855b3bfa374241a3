/*
 * Maps between places on the ground and the cells of a grid, whose samples sit in the middles of
 * the cells.
 */
namespace Tidehold.Client.World.Land;

/// <summary>Even samples over the whole map.</summary>
public sealed record LandGrid(Vector2 Min, int Columns, int Rows, float Step)
{
    /// <summary>
    /// Rounding up can carry the grid past the land's far edge: 10.1 at a step of 0.25 gives 41
    /// columns, 10.25 wide.
    /// </summary>
    public static LandGrid Over(Landscape land, float step) =>
        new(land.Min, (int)MathF.Ceiling((land.Max.X - land.Min.X) / step), (int)MathF.Ceiling((land.Max.Y - land.Min.Y) / step), step);

    public Vector2 Size => new Vector2(Columns, Rows) * Step;

    /// <summary>As shaders read it: lower left corner, 1 / size.</summary>
    public Vector4 Area => new(Min, 1 / Size.X, 1 / Size.Y);

    /// <summary>The middle of a sample.</summary>
    public Vector2 At(int column, int row) => Min + new Vector2(column + 0.5f, row + 0.5f) * Step;

    internal (int From, int To) ColumnsOf(float from, float to) => Range((from - Min.X) / Step, (to - Min.X) / Step, Columns);

    internal (int From, int To) RowsOf(float from, float to) => Range((from - Min.Y) / Step, (to - Min.Y) / Step, Rows);

    /// <summary>
    /// From is included, To is not; a stretch wholly off the grid comes out empty.
    /// </summary>
    static (int, int) Range(float from, float to, int count) =>
        (Math.Clamp((int)MathF.Floor(from), 0, count), Math.Clamp((int)MathF.Ceiling(to), 0, count));
}
