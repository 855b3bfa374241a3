/*
 * Keeps the highest vertex found in each square of a grid over the land, and answers from it
 * whether scenery hides a place from the eye. The constructor fills the grid once, and Hides walks
 * along the line of sight and compares heights; both find their square through Find.
 */
using Tidehold.Client.World.Land;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Scenery;

/// <summary>How high the scenery stands everywhere: a height map for occlusion tests.</summary>
sealed class SceneryHeights
{
    const float Step = 0.5f;

    /// <summary>Nothing in the scenery reaches higher.</summary>
    const float Highest = 6;

    readonly LandGrid grid;
    readonly float[] heights;

    public SceneryHeights(Landscape land, IEnumerable<SceneryMesh> cells)
    {
        grid = LandGrid.Over(land, Step);
        heights = new float[grid.Columns * grid.Rows];
        foreach (var cell in cells)
            foreach (var vertex in cell.Vertices)
                if (Find(vertex.Position) is var place and >= 0)
                    heights[place] = MathF.Max(heights[place], vertex.Position.Y);
    }

    /// <summary>Whether something stands between a place and the eye.</summary>
    public bool Hides(Vector3 place, Vector3 eye)
    {
        var toEye = eye - place;
        // Scaled to a length of 1 over the ground, with 0.1 as the least divisor for an eye
        // straight above. An eye 10 up and 5 away gives a rise of 2, so from height 0 the walk
        // tests heights 2, 3, 4 and 5, then stops at 6.
        toEye /= MathF.Max(toEye.OnGround().Length(), 0.1f);
        for (var at = place + toEye; at.Y < Highest; at += toEye * Step)
            if (Find(at) is var cell and >= 0 && heights[cell] > at.Y)
                return true;
        return false;
    }

    /// <summary>
    /// Squares are numbered row by row, so with 100 columns row 2, column 3 is 203. Outside the
    /// grid it gives -1, which both callers skip.
    /// </summary>
    int Find(Vector3 place)
    {
        var (column, row) = ((int)((place.X - grid.Min.X) / Step), (int)((place.Z - grid.Min.Y) / Step));
        return column >= 0 && column < grid.Columns && row >= 0 && row < grid.Rows ? row * grid.Columns + column : -1;
    }
}
