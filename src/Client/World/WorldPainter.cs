using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Figures;
using Tidehold.Client.World.Ground;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;
using Tidehold.Client.World.Veil;
using Tidehold.Engine;
using Tidehold.Engine.Ground;
using Tidehold.Engine.Views;
using Tidehold.Game.Simulation;

namespace Tidehold.Client.World;

/// <summary>Draws a peer's world: its ground, what stands on it, its figures, and the fog of war.</summary>
public sealed class WorldPainter : IDisposable
{
    /// <summary>What is at least so high hides heroes.</summary>
    const float Tall = 4;

    /// <summary>Nobody is hidden by something tall that stands farther away.</summary>
    const float TallReach = 8;

    readonly ModelLibrary models;
    readonly FigureMeshes meshes;
    readonly FigurePainter figurePainter;
    readonly HeroRings rings = new();
    readonly GroundVeil veil;
    Task<BuiltScenery>? building;
    SceneryPainter? scenery;
    GroundPainter? ground;
    SceneryHeights? heights;
    SightView? sight;
    (Landscape? Land, Fraction Viewer) shown;

    public WorldPainter(ModelLibrary models)
    {
        this.models = models;
        Figures = new FigureSet(models);
        meshes = new FigureMeshes(models);
        figurePainter = new FigurePainter(meshes);
        veil = new GroundVeil(meshes);
    }

    public FigureSet Figures { get; }

    /// <summary>Turned with the side that the camera stands on.</summary>
    public WorldLight Light { get; private set; } = new();

    public bool HasLand => building == null && ground is { IsLoaded: true };

    /// <summary>
    /// Has the map drawn under the figures. It is built in the background and painted part by part: ask again each frame;
    /// <see cref="HasLand"/> tells when it is there.
    /// </summary>
    /// <param name="viewer">For Red the camera looks the other way.</param>
    public void Show(Landscape land, Fraction viewer, DrawCount count)
    {
        if (viewer != Fraction.Red) viewer = Fraction.Blue;
        if ((land, viewer) != shown)
        {
            // From the other side the same ground is only painted anew.
            if (land != shown.Land) Clear();
            scenery?.Dispose();
            (scenery, shown) = (null, (land, viewer));
            var light = Light = new WorldLight(viewer == Fraction.Red ? 180 : 0);
            building = MeshWork.Run(() =>
            {
                meshes.Prepare();
                return new SceneryBuilder(new Terrain(land), models, new Daylight(light), viewer).Build();
            });
        }
        meshes.UploadNext();
        if (building == null)
        {
            if (!HasLand) ground!.LoadMore(count);
            return;
        }
        if (!building.IsCompleted) return;
        var built = building.GetAwaiter().GetResult();
        // Each in a frame of its own.
        if (scenery == null) scenery = new SceneryPainter(built);
        else if (ground == null) ground = new GroundPainter(built.Terrain);
        else
        {
            ground.Show(built, scenery, Light, count);
            (building, heights) = (null, built.SceneryHeights);
        }
    }

    /// <summary>Takes the map away.</summary>
    public void Clear()
    {
        ground?.Dispose();
        scenery?.Dispose();
        (building, ground, scenery, heights, shown) = (null, null, null, null, default);
    }

    internal void Update(Peer peer, FrameView view)
    {
        Figures.Update(peer, view.Delta);
        sight = peer.State<DisplayState>().ShowsFog ? peer.Find<SightView>() : null;
    }

    /// <summary>What must be painted before the frame begins.</summary>
    internal void Prepare(FrameView view, DrawCount count)
    {
        Figures.Cull(view.Camera);
        view.Hero = Figures.Mine?.Position.OnGround() ?? FrameView.NoHero;
        view.HeroLift = Figures.Mine is { } mine ? mine.Position.Y : 0;
        if (!HasLand) return;
        ground!.Prepare(view, count);
        veil.Paint(Figures.InView, sight, view, Light, count);
        for (var i = 0; i < Figures.InView.Count; i++)
        {
            var figure = Figures.InView[i];
            figure.IsTall = !figure.View.IsHero && meshes.Of(figure, view.Quality).Height >= Tall;
        }
        for (var i = 0; i < Figures.InView.Count; i++) Situate(Figures.InView[i], view);
    }

    internal void SharpenGround(FrameView view, DrawCount count)
    {
        if (HasLand) ground!.Sharpen(view, count);
    }

    internal void DrawLand(FrameView view, DrawCount count)
    {
        if (!HasLand) return;
        ground!.Draw(view, Light, veil, count);
        scenery!.Draw(view, Light, veil, count);
    }

    /// <summary>For meshes that use the figures' shader, as those of effects.</summary>
    internal FigurePainter BeginFigures(FrameView view)
    {
        figurePainter.Begin(view, Light);
        return figurePainter;
    }

    internal void DrawFigures(FrameView view, DrawCount count)
    {
        if (HasLand) rings.Draw(Figures.InView, view, count);
        figurePainter.Draw(Figures.InView, view, Light, count);
    }

    internal void DrawCrowd(FrameView view, DrawCount count) => figurePainter.DrawCrowd(Figures.InView, view, Light, count);

    public void Dispose()
    {
        Clear();
        figurePainter.Dispose();
        rings.Dispose();
        veil.Dispose();
        meshes.Dispose();
    }

    /// <summary>Sets a figure's light, fog and occlusion from where it stands.</summary>
    void Situate(Figure figure, FrameView view)
    {
        figure.Lit = ground!.Lit(figure.Position.OnGround());
        figure.Seen = veil.Seen(figure.Position);
        var chest = figure.Position + Vector3.UnitY;
        figure.IsCovered = figure.View is { IsHero: true, ShowsBehindScenery: true } && (heights!.Hides(chest, view.Camera.Eye) || IsBehindTall(chest, view));
    }

    bool IsBehindTall(Vector3 place, FrameView view)
    {
        for (var i = 0; i < Figures.InView.Count; i++)
        {
            var other = Figures.InView[i];
            if (!other.IsTall || Vector3.DistanceSquared(other.Position, place) > TallReach * TallReach) continue;
            var mesh = meshes.Of(other, view.Quality);
            // Where the line to the eye passes the tower, is it within its body?
            var (to, toEye) = (other.Position - place, view.Camera.Eye - place);
            var share = Vector2.Dot(to.OnGround(), toEye.OnGround()) / toEye.OnGround().LengthSquared();
            var nearest = place + toEye * share;
            if (share > 0 && nearest.Y < mesh.Height && Vector2.Distance(nearest.OnGround(), other.Position.OnGround()) < mesh.Girth) return true;
        }
        return false;
    }
}
