using System.Runtime.InteropServices;
using Tidehold.Client.Models;
using Tidehold.Client.Window;
using Tidehold.Engine;
using Tidehold.Engine.Content;
using Tidehold.Engine.Views;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Simulation;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>Draws what stands over the units: their bars, and the numbers of the fight. All of it takes one or two draws.</summary>
sealed class OverheadPainter : IFrameLayer, IDisposable
{
    const float UsualHeight = 2;

    /// <summary>How far outside the picture a head may be whose bars reach into it, in design pixels.</summary>
    const float Margin = 60;

    readonly Peer peer;
    readonly GameWindow window;
    readonly ModelLibrary models;
    readonly ShownBars bars;
    readonly Pen pen;
    readonly BarPainter barPainter;
    readonly NumberPainter numberPainter;
    readonly HeroBarLayout layout = new();
    readonly ScreenSpace space = new();
    readonly List<UnitOnScreen> heroes = [], others = [];

    public OverheadPainter(Peer peer, GameWindow window, ModelLibrary models, ContentFolder content, PictureKeys pictures)
    {
        (this.peer, this.window, this.models) = (peer, window, models);
        bars = peer.State<ShownBars>();
        pen = new Pen(content, pictures);
        (barPainter, numberPainter) = (new BarPainter(pen), new NumberPainter(pen, unit => HeadOf(unit, out _)));
    }

    public void DrawOnScreen(FrameView view)
    {
        pen.Begin(view, window.Count);
        Collect(view);
        space.Clear();
        layout.Arrange(CollectionsMarshal.AsSpan(heroes), space, view.Scale, view.Delta);
        foreach (var unit in others) barPainter.Draw(unit, view);
        foreach (var hero in heroes) barPainter.Draw(hero, view);
        for (var i = heroes.Count - 1; i >= 0; i--)
        {
            if (heroes[i].Bars.IsMine) barPainter.DrawPointer(heroes[i], space);
            else barPainter.DrawName(heroes[i], space, view);
        }
        foreach (var unit in others)
            if (BarPainter.LargeBox(unit, view.Scale) is { } box) space.Take(box);
        if (peer.Find<PopUpOnScreenManager>() is { } numbers) numberPainter.Draw(numbers.Shown, space, view);
        pen.End();
    }

    public void Dispose() => pen.Dispose();

    /// <summary>In the order of drawing: the nearest last, and the player's own hero after all.</summary>
    void Collect(FrameView view)
    {
        heroes.Clear();
        others.Clear();
        var margin = new Vector2(Margin * view.Scale);
        foreach (var shown in bars.All)
        {
            if (!shown.IsSeen) continue;
            var head = view.Camera.ToScreen(HeadOf(shown.livingEntity.Object, out var height), view.Size);
            if (Vector2.Clamp(head, -margin, view.Size + margin) != head) continue;
            (shown.isHero ? heroes : others).Add(new UnitOnScreen(shown, head, height));
        }
        heroes.Sort(static (a, b) => (a.Bars.IsMine, a.Head.Y).CompareTo((b.Bars.IsMine, b.Head.Y)));
        others.Sort(static (a, b) => a.Head.Y.CompareTo(b.Head.Y));
    }

    /// <summary>The point over a unit's whole body, as it is drawn: bars don't nod with the head.</summary>
    Vector3 HeadOf(SceneObject unit, out float height)
    {
        if (unit.GetInChildren<ModelView>() is not { } view || window.World.Figures.Find(view) is not { } figure)
            return unit.Position + Vector3.UnitY * (height = UsualHeight);
        var mesh = models.Mesh(figure.Model, Detail.Whole);
        height = mesh.Height * view.Size * view.Object.Scale.Y;

        // Seen from above, a broad body reaches up the screen by its far side too.
        var breadth = unit.Get<LivingEntity>() is JungleEntity or MiniBoss ? mesh.Girth * view.Size : 0;
        return figure.Position + Vector3.UnitY * height + window.World.Light.Ahead * breadth;
    }
}
