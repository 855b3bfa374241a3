/*
 * Draws a flat square of ground, 120 units wide and centered at zero, on stages whose world has no
 * land. The shader and the corners are made once and drawn again in each frame.
 */
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Dev.Gallery;

/// <summary>Pale flagstones where no map is shown: the hardest ground for an effect to show on.</summary>
sealed class Floor : IFrameLayer, IDisposable
{
    const float Reach = 60;

    readonly GameWindow window;
    readonly ShaderProgram shader = new("ground.vert.glsl", "floor.frag.glsl");
    readonly int viewProjection;
    /// <summary>
    /// Four corners serve two triangles, which share the diagonal from corner 0 to corner 2.
    /// </summary>
    readonly VertexArray<Vector3> ground = new(
        [new(-Reach, 0, Reach), new(-Reach, 0, -Reach), new(Reach, 0, -Reach), new(Reach, 0, Reach)],
        [0, 1, 2, 0, 2, 3], [new VertexPart(3)]);

    public Floor(GameWindow window)
    {
        this.window = window;
        viewProjection = shader.Uniform("viewProjection");
    }

    public void DrawOnGround(FrameView view)
    {
        if (window.World.HasLand) return;
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ground.Draw(window.Count);
    }

    public void Dispose()
    {
        // Frees what this class made itself; the window was handed in and is left alone.
        ground.Dispose();
        shader.Dispose();
    }
}
