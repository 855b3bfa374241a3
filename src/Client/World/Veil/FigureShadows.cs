/*
 * Draws the meshes of shadow-casting figures into a square greyscale picture, cleared to black
 * first, with the light's fall handed to the shader. GroundVeil calls Paint before it opens its
 * own target, then binds Picture as an input, and skips both at plain quality. The meshes are
 * borrowed, so Dispose leaves them alone.
 */
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.World.Figures;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.World.Veil;

/// <summary>The shadows that figures throw on the ground, in their own shapes.</summary>
sealed class FigureShadows : IDisposable
{
    readonly FigureMeshes meshes;
    readonly PaintTarget target;
    readonly ShaderProgram shader = new("figure.vert.glsl", "shade.frag.glsl", "#define SHADOW");
    readonly int figureRows;
    readonly int area;
    readonly int fall;

    /// <param name="side">Of the picture, in texels.</param>
    public FigureShadows(FigureMeshes meshes, int side)
    {
        this.meshes = meshes;
        target = new PaintTarget(side, side, PixelFormat.UncompressedGrayscale);
        figureRows = shader.Uniform("figure");
        area = shader.Uniform("area");
        fall = shader.Uniform("fall");
    }

    public GpuPicture Picture => target.Picture();

    /// <param name="place">What the picture covers: lower left corner, 1 / size.</param>
    public void Paint(IReadOnlyList<Figure> figures, Vector4 place, WorldLight light, DrawCount count)
    {
        target.Begin();
        Raylib.ClearBackground(Color.Black);
        shader.Use();
        ShaderProgram.Set(area, place);
        ShaderProgram.Set(fall, light.Fall);
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            if (!figure.CastsShadow || !IsNear(figure.Position, place)) continue;
            ShaderProgram.Set(figureRows, figure.Rows);
            meshes.ShadowOf(figure).DrawBody(count);
        }
        PaintTarget.End();
    }

    public void Dispose()
    {
        target.Dispose();
        shader.Dispose();
    }

    static bool IsNear(Vector3 position, Vector4 place)
    {
        // Maps the ground position to 0 to 1 across the picture. The margin of 0.1 keeps figures
        // just outside, whose shadows may reach in: with a corner at -30 and 60 units across, x =
        // -33 gives -0.05 and is drawn, x = -37 gives about -0.12 and is skipped.
        var share = (position.OnGround() - new Vector2(place.X, place.Y)) * new Vector2(place.Z, place.W);
        return share is { X: > -0.1f and < 1.1f, Y: > -0.1f and < 1.1f };
    }
}
