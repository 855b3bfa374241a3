using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>Draws figures with their outlines.</summary>
sealed class FigurePainter : IDisposable
{
    const float HeroOutline = 1.7f, OtherOutline = 1.2f, SilhouetteOutline = 3.4f, CrowdOutline = 4;

    /// <summary>The player's hero is drawn over those who stand close to him; a hidden hero, over the reeds and walls around him.</summary>
    const float OwnHeroBias = 2.4f, HiddenBias = 8, BodyDepth = 2.5f;

    /// <summary>A hero's rim lies behind his own body, and in front of whoever stands behind him.</summary>
    const float RimBias = -1.1f;

    /// <summary>How much of a hero in a crowd is seen through the densest effect.</summary>
    const float ThroughEffects = 0.7f;

    static readonly Vector4 corpseWash = new(0.30f, 0.32f, 0.40f, 0.88f);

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
        DrawSilhouettes(figures, view, count);
        Draw(figures, tall: false, view, count);
        DrawTranslucent(figures, view, count);
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>
    /// Draws the heroes of a crowd again, over the effects and without writing depth, so that they show through. Their rings lie
    /// hidden under the bodies there: a rim in the colour of his side sets each off from the next.
    /// </summary>
    public void DrawCrowd(IReadOnlyList<Figure> figures, FrameView view, WorldLight light, DrawCount count)
    {
        Begin(view, light);
        for (var i = 0; i < figures.Count; i++)
        {
            if (figures[i] is not { Crowding: > 0.1f, Shown: >= 1, Fallen: 0 } hero) continue;
            var look = LookOf(hero, view);
            var width = float.Lerp(HeroOutline, CrowdOutline, hero.Crowding) * view.Scale;
            var mesh = meshes.Of(hero, view.Quality);
            Use(hero, SilhouetteOf(hero, view) with { OutlineWidth = width, DepthBias = look.DepthBias + RimBias });
            mesh.DrawHull(count);
            Use(hero, look with { Shown = ThroughEffects * hero.Crowding });
            mesh.DrawBody(count);
        }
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
    /// Shapes in the colour of their side, over whatever hides them. What can be seen of a figure is drawn over its shape
    /// later, and leaves a bright rim: the player's own hero always has it.
    /// </summary>
    void DrawSilhouettes(IReadOnlyList<Figure> figures, FrameView view, DrawCount count)
    {
        Rlgl.DisableDepthTest();
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            if (!(figure.IsCovered || figure.View.IsMine) || figure.Shown < 1 || figure.Fallen > 0) continue;
            Draw(figure, SilhouetteOf(figure, view), view, count);
        }
        Rlgl.EnableDepthTest();
    }

    void Draw(IReadOnlyList<Figure> figures, bool tall, FrameView view, DrawCount count)
    {
        for (var i = 0; i < figures.Count; i++)
            if (figures[i].IsTall == tall && figures[i].Shown >= 1)
                Draw(figures[i], LookOf(figures[i], view), view, count);
    }

    /// <summary>The depth goes first, so that only the nearest surface is blended in and no limb shows through another.</summary>
    void DrawTranslucent(IReadOnlyList<Figure> figures, FrameView view, DrawCount count)
    {
        for (var i = 0; i < figures.Count; i++)
        {
            var figure = figures[i];
            if (figure.Shown is <= 0 or >= 1) continue;
            var look = LookOf(figure, view);
            var isHiddenFriend = figure.View is { IsHero: true, Side: ViewSide.Own };
            if (isHiddenFriend) look.DepthBias = HiddenBias;
            Rlgl.ColorMask(r: false, g: false, b: false, a: false);
            Draw(figure, look, view, count);
            Rlgl.ColorMask(r: true, g: true, b: true, a: true);
            Draw(figure, look, view, count);

            // From behind the body only the silhouette's rim passes the depth test.
            if (isHiddenFriend) Draw(figure, SilhouetteOf(figure, view) with { DepthBias = HiddenBias - BodyDepth }, view, count);
        }
    }

    void Draw(Figure figure, in FigureLook look, FrameView view, DrawCount count)
    {
        Use(figure, look);
        meshes.Of(figure, view.Quality).Draw(count);
    }

    void Use(Figure figure, in FigureLook look)
    {
        look.Write(figure.Rows);
        ShaderProgram.Set(figureRows, figure.Rows);
    }

    static FigureLook SilhouetteOf(Figure figure, FrameView view) => new()
    {
        Wash = new Vector4(SideColours.Of(figure.View) * 0.7f, 0.75f),
        OutlineColour = new Vector4(SideColours.Of(figure.View), 1),
        OutlineWidth = SilhouetteOutline * view.Scale,
    };

    static FigureLook LookOf(Figure figure, FrameView view)
    {
        var model = figure.View;
        var look = new FigureLook
        {
            SideColour = SideColours.Of(model.Side),
            Rim = model.IsHero ? 1 : 0.45f,
            OutlineWidth = (model.IsHero ? HeroOutline : OtherOutline) * view.Scale,
            Shown = figure.Shown,
            Lit = figure.Lit,
            Seen = figure.Seen,
            DepthBias = model.IsMine ? OwnHeroBias : 0,
        };
        FigureMarks.Apply(model, ref look);

        // Ruins keep their stone, and the player's own hero his colours.
        if (figure is { Fallen: > 0, IsTall: false } && !model.IsMine) (look.Wash, look.Rim) = (corpseWash with { W = corpseWash.W * figure.Fallen }, 0);
        return look;
    }

    public void Dispose() => shader.Dispose();
}
