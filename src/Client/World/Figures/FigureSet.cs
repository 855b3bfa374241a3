using Tidehold.Client.Drawing;
using Tidehold.Client.Models;
using Tidehold.Engine;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>The figures of a peer's scenes.</summary>
public sealed class FigureSet(ModelLibrary models)
{
    /// <summary>No model, wings and shadow included, reaches further from its feet.</summary>
    const float Reach = 6.5f;

    readonly Dictionary<ModelView, Figure> byView = [];
    readonly FigureSpacing spacing = new();
    readonly List<Figure> shown = [], inView = [];
    readonly List<(AnchorView View, Figure Figure)> anchors = [];

    /// <summary>What is there to draw in this frame.</summary>
    public IReadOnlyList<Figure> Shown => shown;

    /// <summary>Those of <see cref="Shown"/> that the camera may see, or whose shadow.</summary>
    internal IReadOnlyList<Figure> InView => inView;

    /// <summary>The player's own hero, or null.</summary>
    internal Figure? Mine => shown.Find(static figure => figure.View.IsMine);

    /// <summary>The figure of a view, once it was drawn.</summary>
    public Figure? Find(ModelView view) => byView.GetValueOrDefault(view);

    internal void Update(Peer peer, float seconds)
    {
        shown.Clear();
        anchors.Clear();
        Collect(peer.Scenes.Lasting);
        for (var i = 0; i < peer.Scenes.Loaded.Count; i++) Collect(peer.Scenes.Loaded[i]);
        spacing.Update(shown, seconds);
        foreach (var figure in shown) figure.Update(seconds);
        foreach (var (view, figure) in anchors) view.Object.Position = figure.Anchor(view.Anchor);
        if (byView.Count > shown.Count) ForgetRemoved();
    }

    internal void Cull(WorldCamera camera)
    {
        inView.Clear();
        foreach (var figure in shown)
        {
            var reach = new Vector3(Reach * figure.View.Size);
            if (new Box3(figure.Position - reach with { Y = 0 }, figure.Position + reach).IsSeenBy(camera)) inView.Add(figure);
        }
    }

    void Collect(Scene scene)
    {
        for (var i = 0; i < scene.Roots.Count; i++) Collect(scene.Roots[i], above: null);
    }

    /// <param name="above">The nearest figure among its parents.</param>
    void Collect(SceneObject from, Figure? above)
    {
        if (!from.IsActive) return;
        for (var i = 0; i < from.Components.Count; i++)
            if (from.Components[i] is ModelView { Enabled: true, IsRemoved: false } view)
                above = Add(view) ?? above;
            else if (above != null && from.Components[i] is AnchorView anchor)
                anchors.Add((anchor, above));
        for (var i = 0; i < from.Children.Count; i++) Collect(from.Children[i], above);
    }

    Figure? Add(ModelView view)
    {
        if (!byView.TryGetValue(view, out var figure) || figure.Model.Name != view.Model)
        {
            if (models.Find(view.Model) is not { } model) return null;
            byView[view] = figure = new Figure(view, model);
        }
        shown.Add(figure);
        return figure;
    }

    void ForgetRemoved()
    {
        foreach (var (view, _) in byView)
            if (view.IsRemoved)
                byView.Remove(view);
    }
}
