using System.Numerics;
using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>Draws figures with their outlines.</summary>
sealed class FigurePainter : IDisposable
{
    static readonly Vector4[] sides =
    [
        new(0.89f, 0.72f, 0.40f, 1),
        new(0.25f, 0.65f, 1, 1),
        new(1, 0.35f, 0.31f, 1),
    ];

    readonly ModelLibrary models;
    readonly Dictionary<GameModel, FigureMesh> meshes = [];
    readonly ShaderProgram shader = new("figure");
    readonly int figureRows;
    readonly int viewProjection;
    readonly int pixel;
    readonly int sun;
    readonly int eye;
    readonly int ahead;
    readonly int rimLight;

    public FigurePainter(ModelLibrary models)
    {
        this.models = models;
        figureRows = shader.Uniform("figure");
        viewProjection = shader.Uniform("viewProjection");
        pixel = shader.Uniform("pixel");
        sun = shader.Uniform("sun");
        eye = shader.Uniform("eye");
        ahead = shader.Uniform("ahead");
        rimLight = shader.Uniform("rimLight");
    }

    public void Draw(IReadOnlyList<Figure> figures, FrameView view, WorldLight light, DrawCount count)
    {
        Begin(view, light);
        for (var i = 0; i < figures.Count; i++) Draw(figures[i], view, count);
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>Makes ready for <see cref="Draw(FigureMesh, Vector4[], DrawCount)"/>.</summary>
    public void Begin(FrameView view, WorldLight light)
    {
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);
        ShaderProgram.Set(pixel, new Vector2(2) / view.Size);
        ShaderProgram.Set(sun, light.Sun);
        ShaderProgram.Set(eye, view.Camera.Eye);
        ShaderProgram.Set(ahead, light.Ahead);
        ShaderProgram.Set(rimLight, light.Rim);
        Rlgl.EnableBackfaceCulling();
    }

    /// <param name="rows">What figure.glsl names, then three rows for each joint.</param>
    public void Draw(FigureMesh mesh, Vector4[] rows, DrawCount count)
    {
        ShaderProgram.Set(figureRows, rows);
        mesh.Draw(count, outline: true);
    }

    void Draw(Figure figure, FrameView view, DrawCount count)
    {
        var hero = figure.View.IsHero;
        figure.Rows[0] = sides[(int)figure.View.Side] with { W = hero ? 1 : 0.45f };
        figure.Rows[1] = Vector4.Zero;
        figure.Rows[2] = Vector4.Zero;
        figure.Rows[3] = new Vector4((hero ? 1.5f : 1.2f) * view.Scale, 1, figure.Lit, 0);
        Draw(Mesh(figure.Model), figure.Rows, count);
    }

    FigureMesh Mesh(GameModel model)
    {
        if (!meshes.TryGetValue(model, out var mesh)) meshes[model] = mesh = new FigureMesh(models.Mesh(model, Detail.Whole));
        return mesh;
    }

    public void Dispose()
    {
        foreach (var mesh in meshes.Values) mesh.Dispose();
        shader.Dispose();
    }
}
