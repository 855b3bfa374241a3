/*
 * Paints the figures' shadows as seen from the light into a square picture that follows the
 * camera. Paint centres the square on the ground in the middle of the view, draws nearby figures
 * in rough detail into one target, then blurs that into a second, which is what Picture returns.
 * It sets Area in the same call, so read both after Paint and use them together. Meshes are made
 * when a model is first drawn and kept until Dispose.
 */
using System.Numerics;
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;

namespace Tidehold.Client.World.Figures;

/// <summary>The shadows that figures throw on the ground, drawn anew for each frame.</summary>
sealed class FigureShadows : IDisposable
{
    const int Side = 1024;

    /// <summary>Units across; more than the camera sees, for those who stand outside of its view.</summary>
    const float Span = 56;

    static readonly Detail rough = new(0.36f);

    readonly ModelLibrary models;
    readonly Dictionary<GameModel, FigureMesh> meshes = [];
    readonly PaintTarget sharp = new(Side, Side, PixelFormat.UncompressedGrayscale);
    readonly PaintTarget soft = new(Side, Side, PixelFormat.UncompressedGrayscale);
    readonly ShaderProgram shader = new("figure.vert.glsl", "shade.frag.glsl", "#define SHADOW");
    readonly ShaderProgram blur = new("screen.vert.glsl", "blur.frag.glsl");
    readonly ScreenQuad quad = new();
    readonly int figureRows;
    readonly int area;
    readonly int fall;

    public FigureShadows(ModelLibrary models)
    {
        this.models = models;
        figureRows = shader.Uniform("figure");
        area = shader.Uniform("area");
        fall = shader.Uniform("fall");
        blur.Bind("picture", 0);
        // The reach is 1.4 texels as a share of the side, about 0.0014. It depends only on Side,
        // so setting it once is enough.
        ShaderProgram.Set(blur.Uniform("reach"), new Vector2(1.4f / Side));
    }

    public GpuPicture Picture => soft.Picture();

    /// <summary>Where the picture lies: lower left corner, 1 / size.</summary>
    public Vector4 Area { get; private set; }

    public void Paint(IReadOnlyList<Figure> figures, FrameView view, WorldLight light, DrawCount count)
    {
        var middle = view.Camera.ToGround(view.Size / 2, view.Size);
        // With a scale of 1 / 56, the middle of the view lands at 28 / 56 = 0.5 on both axes.
        Area = new Vector4(middle.X - Span / 2, middle.Z - Span / 2, 1 / Span, 1 / Span);
        sharp.Begin();
        Raylib.ClearBackground(Color.Black);
        shader.Use();
        ShaderProgram.Set(area, Area);
        // Sideways travel per unit of height: a direction of (1, -2, 1) gives (-0.5, -0.5). Y must
        // not be zero.
        ShaderProgram.Set(fall, new Vector2(light.Shadow.X, light.Shadow.Z) / light.Shadow.Y);
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            // The limit is 33.6 units where the square's edge is 28 from its middle, so a figure
            // just outside can still throw its shadow in.
            if (Vector3.Distance(figure.Position, middle) > Span * 0.6f) continue;
            ShaderProgram.Set(figureRows, figure.Rows);
            Mesh(figure.Model).Draw(count, outline: false);
        }
        PaintTarget.End();
        soft.Begin();
        blur.Use();
        sharp.Picture().Bind(0);
        quad.Draw(count);
        PaintTarget.End();
    }

    public void Dispose()
    {
        foreach (var mesh in meshes.Values) mesh.Dispose();
        sharp.Dispose();
        soft.Dispose();
        shader.Dispose();
        blur.Dispose();
        quad.Dispose();
    }

    FigureMesh Mesh(GameModel model)
    {
        if (!meshes.TryGetValue(model, out var mesh)) meshes[model] = mesh = new FigureMesh(models.Mesh(model, rough));
        return mesh;
    }
}
