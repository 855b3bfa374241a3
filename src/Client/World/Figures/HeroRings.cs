using Raylib_cs;
using Tidehold.Client.Drawing;
using Tidehold.Client.Window;
using Tidehold.Client.World.Marks;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>
/// The ring at each hero's feet. Its shape tells the side too: smooth for a friend, toothed for a foe, and with an arrow
/// ahead for the player's own.
/// </summary>
sealed class HeroRings : IDisposable
{
    const int Capacity = 32;
    const float Radius = 1, OwnRadius = 1.2f;

    /// <summary>Half the quad's side, in radii: room for teeth and arrow.</summary>
    const float Extent = 1.5f;

    static readonly Vector2[] corners = [new(-1, 1), new(-1, -1), new(1, -1), new(1, 1)];

    readonly ShaderProgram shader = new("mark.vert.glsl", "ring.frag.glsl");
    readonly QuadStream<MarkVertex> quads = new(Capacity, MarkVertex.Layout);
    readonly int viewProjection;

    public HeroRings() => viewProjection = shader.Uniform("viewProjection");

    /// <summary>As ring.frag.glsl numbers them.</summary>
    enum Kind { Friend, Foe, Own }

    public void Draw(IReadOnlyList<Figure> figures, FrameView view, DrawCount count)
    {
        for (var i = 0; i < figures.Count; i++)
            if (figures[i] is { View.IsHero: true, Shown: > 0, Fallen: < 1 } hero) Add(hero);
        shader.Use();
        ShaderProgram.Set(viewProjection, view.Camera.ViewProjection);

        // Reeds and walls must not hide them.
        Rlgl.DisableDepthTest();
        quads.Draw(count);
        Rlgl.EnableDepthTest();
    }

    public void Dispose()
    {
        quads.Dispose();
        shader.Dispose();
    }

    void Add(Figure hero)
    {
        var kind = hero.View.IsMine ? Kind.Own : hero.View.Side == ViewSide.Enemy ? Kind.Foe : Kind.Friend;
        var ahead = (hero.View.Object.Forward with { Y = 0 }) * (kind == Kind.Own ? OwnRadius : Radius);
        var right = new Vector3(ahead.Z, 0, -ahead.X);
        var colour = new Vector4(SideColours.Of(hero.View), hero.Shown * (1 - hero.Fallen));
        var vertices = quads.Add();
        for (var i = 0; i < corners.Length; i++)
        {
            var at = corners[i] * Extent;
            vertices[i] = new MarkVertex(hero.Position with { Y = 0 } + right * at.X + ahead * at.Y, at, new Vector4((int)kind, 0, 0, 0), colour);
        }
    }
}
