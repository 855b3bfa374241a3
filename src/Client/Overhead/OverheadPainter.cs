using System.Numerics;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>Draws what stands over the units: their bars, and the numbers of the fight. All of it takes one or two draws.</summary>
sealed class OverheadPainter(Peer peer, GameWindow window, ModelLibrary models, ContentFolder content, PictureKeys pictures) : IFrameLayer, IDisposable
{
    readonly ShownBars bars = peer.State<ShownBars>();
    readonly List<(float Depth, UILivingEntity Bars, Vector2 Head)> order = [];
    readonly Pen pen = new(content, pictures);
    readonly UnitHeads heads = new(models);
    BarPainter? barPainter;
    NumberPainter? numberPainter;

    public void DrawOnScreen(FrameView view)
    {
        pen.Begin(view, window.Count);
        DrawBars(view);
        if (peer.Find<PopUpOnScreenManager>() is { } numbers) (numberPainter ??= new NumberPainter(pen)).Draw(numbers.Shown, view);
        pen.End();
    }

    public void Dispose() => pen.Dispose();

    /// <summary>The nearest last, heroes over all others.</summary>
    void DrawBars(FrameView view)
    {
        barPainter ??= new BarPainter(pen);
        order.Clear();
        foreach (var shown in bars.All)
        {
            if (!shown.IsSeen) continue;
            var head = view.Camera.ToScreen(heads.Of(shown), view.Size);
            if (head.X < -60 * view.Scale || head.X > view.Size.X + 60 * view.Scale || head.Y < 0 || head.Y > view.Size.Y + 60 * view.Scale) continue;
            order.Add((head.Y + (shown.isHero ? view.Size.Y * 2 : 0), shown, head));
        }
        order.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        foreach (var (_, shown, head) in order) barPainter.Draw(shown, head, heads.HeightOf(shown), view.Scale);
    }
}
