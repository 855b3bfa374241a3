/*
 * Makes drawable cells and wall tops from the built scenery, and owns them together with the
 * shader. Draw paints the cells in view with that shader, under the veil. DrawCells and DrawTops
 * set no shader and test no view, so the caller has to choose the shader first.
 */
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Client.World.Veil;

namespace Tidehold.Client.World.Scenery;

/// <summary>Draws what stands on the map and never moves.</summary>
sealed class SceneryPainter : IDisposable
{
    readonly VertexArray<Vector3> tops;
    readonly List<SceneryCell> cells = [];
    readonly ShaderProgram shader = new("scenery");
    readonly FrameUniforms frame;
    readonly int time;
    readonly int veilArea;

    public SceneryPainter(BuiltScenery built)
    {
        foreach (var cell in built.Cells) cells.Add(new SceneryCell(cell));
        // The tops come as loose triangles, three corners each, so the indices merely count up.
        tops = new VertexArray<Vector3>([.. built.Tops], [.. Enumerable.Range(0, built.Tops.Count).Select(i => (ushort)i)], [new(3)]);
        frame = new FrameUniforms(shader);
        time = shader.Uniform("time");
        veilArea = shader.Uniform("veilArea");
        // The slot must be the same as the one that Draw binds the veil to.
        shader.Bind("veil", 0);
    }

    public void Draw(FrameView view, WorldLight light, GroundVeil veil, DrawCount count)
    {
        frame.Use(view, light);
        ShaderProgram.Set(time, view.Time);
        ShaderProgram.Set(veilArea, veil.Area);
        veil.Bind(0);
        // Faces are wound counter-clockwise as seen from outside, so their backs can be skipped.
        // Culling is turned off again below for what is drawn next.
        Rlgl.EnableBackfaceCulling();
        foreach (var cell in cells)
            if (cell.Box.IsSeenBy(view.Camera))
                cell.Draw(count);
        Rlgl.DisableBackfaceCulling();
    }

    public int CellCount => cells.Count;

    /// <summary>Draws some cells, the first with the walls' tops, with whatever shader is in use.</summary>
    public void DrawCells(int first, int most, DrawCount count)
    {
        // The tops belong to the batch that starts at 0, so they are drawn once when a caller goes
        // through the cells in batches: (0, 10) draws them with cells 0 to 9, (10, 10) only cells
        // 10 to 19. A batch that runs past the end is cut short.
        if (first == 0) DrawTops(count);
        for (var i = first; i < Math.Min(first + most, cells.Count); i++) cells[i].Draw(count);
    }

    /// <summary>The upper faces of walls, for the shader of the ground.</summary>
    public void DrawTops(DrawCount count) => tops.Draw(count);

    public void Dispose()
    {
        tops.Dispose();
        foreach (var cell in cells) cell.Dispose();
        shader.Dispose();
    }
}
