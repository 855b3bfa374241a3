using Tidehold.Client.Models;
using Tidehold.Engine;
using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>The figures of the scene that is being looked at.</summary>
public sealed class FigureSet(ModelLibrary models)
{
    readonly Dictionary<ModelView, Figure> byView = [];
    readonly List<Figure> shown = [];
    int frame;

    /// <summary>What is there to draw in this frame.</summary>
    public IReadOnlyList<Figure> Shown => shown;

    /// <summary>The figure of a view, once it was drawn.</summary>
    public Figure? Find(ModelView view) => byView.GetValueOrDefault(view);

    internal void Update(Scene scene, float seconds)
    {
        frame++;
        shown.Clear();
        for (var i = 0; i < scene.Roots.Count; i++) Collect(scene.Roots[i]);
        foreach (var figure in shown) figure.Update(seconds);
        if (byView.Count > shown.Count) ForgetRemoved();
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
        figure.LastFrame = frame;
        shown.Add(figure);
    }

    void ForgetRemoved()
    {
        foreach (var (view, _) in byView)
            if (view.IsRemoved)
                byView.Remove(view);
    }
}
