using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Client.World.Figures;
using Tidehold.Engine;

namespace Tidehold.Client.World;

/// <summary>Draws a scene: its ground, what stands on it, and its figures.</summary>
public sealed class WorldPainter : IDisposable
{
    readonly FigurePainter figurePainter;

    public WorldPainter(ModelLibrary models)
    {
        Figures = new FigureSet(models);
        figurePainter = new FigurePainter(models);
    }

    public FigureSet Figures { get; }

    /// <summary>Turned with the side that the camera stands on.</summary>
    public WorldLight Light { get; set; } = new();

    internal void Update(Peer peer, FrameView view) => Figures.Update(peer, view.Delta);

    /// <summary>For what is lit and outlined like a figure without being one.</summary>
    internal FigurePainter BeginFigures(FrameView view)
    {
        figurePainter.Begin(view, Light);
        return figurePainter;
    }

    internal void DrawFigures(FrameView view, DrawCount count) => figurePainter.Draw(Figures.Shown, view, Light, count);

    public void Dispose() => figurePainter.Dispose();
}
