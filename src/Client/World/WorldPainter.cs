using System.Numerics;
using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Figures;
using Tidehold.Client.World.Ground;
using Tidehold.Client.World.Land;
using Tidehold.Client.World.Scenery;
using Tidehold.Engine;

namespace Tidehold.Client.World;

/// <summary>Draws a peer's world: its ground, what stands on it, and its figures.</summary>
public sealed class WorldPainter : IDisposable
{
    readonly ModelLibrary models;
    readonly FigurePainter figurePainter;
    readonly FigureShadows shadows;
    SceneryPainter? scenery;
    GroundPainter? ground;
    (Landscape?, float) shown;

    public WorldPainter(ModelLibrary models)
    {
        this.models = models;
        Figures = new FigureSet(models);
        figurePainter = new FigurePainter(models);
        shadows = new FigureShadows(models);
    }

    public FigureSet Figures { get; }

    /// <summary>Turned with the side that the camera stands on.</summary>
    public WorldLight Light { get; private set; } = new();

    public bool HasLand => ground != null;

    /// <summary>Builds the map that is drawn under the figures. This takes about a second, unless it is there already.</summary>
    /// <param name="yaw">Where the camera looks, in degrees.</param>
    public void Show(Landscape land, float yaw, DrawCount count)
    {
        if ((land, yaw) == shown) return;
        Clear();
        shown = (land, yaw);
        Light = new WorldLight(yaw);
        var terrain = new Terrain(land);
        var builder = new SceneryBuilder(terrain, models, new Daylight(Light), Detail.Whole);
        builder.Build();
        scenery = new SceneryPainter(builder);
        ground = new GroundPainter(terrain, scenery, Light, count);
    }

    /// <summary>Takes the map away.</summary>
    public void Clear()
    {
        ground?.Dispose();
        scenery?.Dispose();
        (ground, scenery, shown) = (null, null, default);
    }

    internal void Update(Peer peer, FrameView view) => Figures.Update(peer, view.Delta);

    /// <summary>What must be painted before the frame begins.</summary>
    internal void Prepare(FrameView view, DrawCount count)
    {
        if (ground == null) return;
        ground.Prepare(view, count);
        shadows.Paint(Figures.Shown, view, Light, count);
        for (var i = 0; i < Figures.Shown.Count; i++)
        {
            var figure = Figures.Shown[i];
            figure.Lit = ground.Lit(new Vector2(figure.Position.X, figure.Position.Z));
        }
    }

    internal void DrawLand(FrameView view, DrawCount count)
    {
        ground?.Draw(view, Light, shadows, count);
        scenery?.Draw(view, Light, count);
    }

    /// <summary>For what is lit and outlined like a figure without being one.</summary>
    internal FigurePainter BeginFigures(FrameView view)
    {
        figurePainter.Begin(view, Light);
        return figurePainter;
    }

    internal void DrawFigures(FrameView view, DrawCount count) => figurePainter.Draw(Figures.Shown, view, Light, count);

    public void Dispose()
    {
        Clear();
        figurePainter.Dispose();
        shadows.Dispose();
    }
}
