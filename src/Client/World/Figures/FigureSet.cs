using Tidehold.Client.Models;
using Tidehold.Engine;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>The figures of a peer's scenes.</summary>
public sealed class FigureSet(ModelLibrary models)
{
    readonly Dictionary<ModelView, Figure> byView = [];
    readonly List<Figure> shown = [];

    /// <summary>What is there to draw in this frame.</summary>
    public IReadOnlyList<Figure> Shown => shown;

    /// <summary>The figure of a view, once it was drawn.</summary>
    public Figure? Find(ModelView view) => byView.GetValueOrDefault(view);

    internal void Update(Peer peer, float seconds)
    {
        shown.Clear();
        Collect(peer.Scenes.Lasting);
        for (var i = 0; i < peer.Scenes.Loaded.Count; i++) Collect(peer.Scenes.Loaded[i]);
        foreach (var figure in shown) figure.Update(seconds);
        if (byView.Count > shown.Count) ForgetRemoved();
    }

    void Collect(Scene scene)
    {
        for (var i = 0; i < scene.Roots.Count; i++) Collect(scene.Roots[i]);
    }

    void Collect(SceneObject from)
    {
        if (!from.IsActive) return;
        for (var i = 0; i < from.Components.Count; i++)
            if (from.Components[i] is ModelView { Enabled: true, IsRemoved: false } view)
                Add(view);
        for (var i = 0; i < from.Children.Count; i++) Collect(from.Children[i]);
    }

    void Add(ModelView view)
    {
        if (!byView.TryGetValue(view, out var figure) || figure.Model.Name != view.Model)
        {
            if (models.Find(view.Model) is not { } model) return;
            byView[view] = figure = new Figure(view, model);
        }
        shown.Add(figure);
    }

    void ForgetRemoved()
    {
        foreach (var (view, _) in byView)
            if (view.IsRemoved)
                byView.Remove(view);
    }
}
