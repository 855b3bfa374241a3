/*
 * Builds rings of points from the lower pole to the upper one and joins neighbouring rings with
 * quads.
 */
namespace Tidehold.Client.Models.Shapes;

/// <summary>An ellipsoid.</summary>
public sealed record Ball : Part
{
    public required Vector3 Size { get; init; }
    public int Segments { get; init; } = 14;
    public int Soft { get; init; } = 1;

    internal override Surface Build(Detail detail)
    {
        var surface = new Surface();
        var columns = detail.Segments(Segments);
        // With 14 columns and a softness of 1 this gives 14 * 6 / 10 = 8 rows.
        var rows = Math.Max(5, columns * 6 / 10) * detail.Softness(Soft);
        for (var row = 0; row <= rows; row++)
        {
            // The radius is 0 at both poles, where a whole ring shrinks to a point. Height starts
            // at 1 and is negated below, so row 0 is the bottom.
            var (radius, height) = MathF.SinCos(MathF.PI * row / rows);
            for (var column = 0; column < columns; column++)
            {
                var (x, z) = MathF.SinCos(MathF.Tau * column / columns);
                surface.Add(new Vector3(x * radius, -height, z * radius) / 2 * Size, (1 - height) / 2);
            }
        }
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // The last column joins column 0 again.
                var (a, b) = (row * columns + column, row * columns + (column + 1) % columns);
                surface.Quad(a, b, b + columns, a + columns);
            }
        return surface;
    }
}
