using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;

namespace Tidehold.Client.World.Figures;

/// <summary>Draws figures with their outlines.</summary>
sealed class FigurePainter : IDisposable
{
    const float HeroOutline = 1.5f, OtherOutline = 1.2f, CoveredOutline = 2.6f;

    readonly FigureMeshes meshes;
    readonly ShaderProgram shader = new("figure");
    readonly FrameUniforms frame;
    readonly int figureRows;
    readonly int pixel;
    readonly int sun;
    readonly int rimLight;

    public FigurePainter(FigureMeshes meshes)
    {
        this.meshes = meshes;
        frame = new FrameUniforms(shader);
        figureRows = shader.Uniform("figure");
        pixel = shader.Uniform("pixel");
        sun = shader.Uniform("sun");
        rimLight = shader.Uniform("rimLight");
    }

    public void Draw(IReadOnlyList<Figure> figures, FrameView view, WorldLight light, DrawCount count)
    {
        Begin(view, light);
        Draw(figures, tall: true, view, count);
        DrawCovered(figures, view, count);
        Draw(figures, tall: false, view, count);
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>Makes ready for <see cref="Draw(FigureMesh, Vector4[], DrawCount)"/>.</summary>
    public void Begin(FrameView view, WorldLight light)
    {
        frame.Use(view, light);
        ShaderProgram.Set(pixel, new Vector2(2) / view.Size);
        ShaderProgram.Set(sun, light.Sun);
        ShaderProgram.Set(rimLight, light.Rim);
        Rlgl.EnableBackfaceCulling();
    }

    /// <param name="rows">A look, then three rows for each joint.</param>
    public void Draw(FigureMesh mesh, Vector4[] rows, DrawCount count)
    {
        ShaderProgram.Set(figureRows, rows);
        mesh.Draw(count);
    }

    /// <summary>
    /// Shapes in the colour of their side, over whatever hides them. What can be seen of a figure is drawn over its shape later.
    /// </summary>
    void DrawCovered(IReadOnlyList<Figure> figures, FrameView view, DrawCount count)
    {
        Rlgl.DisableDepthTest();
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            if (!figure.IsCovered || figure.Shown == 0) continue;
            var colour = SideColours.Of(figure.View.Side);
            new FigureLook
            {
                Wash = new Vector4(colour * 0.55f, 0.9f),
                OutlineColour = new Vector4(colour, 1),
                OutlineWidth = CoveredOutline * view.Scale,
                Shown = figure.Shown,
            }.Write(figure.Rows);
            Draw(meshes.Of(figure, view.Quality), figure.Rows, count);
        }
        Rlgl.EnableDepthTest();
    }

    void Draw(IReadOnlyList<Figure> figures, bool tall, FrameView view, DrawCount count)
    {
        for (var i = 0; i < figures.Count; i++)
            if (figures[i].IsTall == tall && figures[i].Shown > 0)
                Draw(figures[i], view, count);
    }

    void Draw(Figure figure, FrameView view, DrawCount count)
    {
        var isHero = figure.View.IsHero;
        var look = new FigureLook
        {
            SideColour = SideColours.Of(figure.View.Side),
            Rim = isHero ? 1 : 0.45f,
            OutlineWidth = (isHero ? HeroOutline : OtherOutline) * view.Scale,
            Shown = figure.Shown,
            Lit = figure.Lit,
            Seen = figure.Seen,
        };
        FigureMarks.Apply(figure.View, ref look);
        look.Write(figure.Rows);
        ShaderProgram.Set(figureRows, figure.Rows);
        meshes.Of(figure, view.Quality).Draw(count);
    }

    public void Dispose() => shader.Dispose();
}
