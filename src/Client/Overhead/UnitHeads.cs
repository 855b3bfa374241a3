/*
 * Finds the point above a unit's body by adding its model's scaled height to the position of its
 * view, and remembers which view belongs to which bars. Without a view it starts from the unit's
 * own position.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Tidehold.Client.Models;
using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.Overhead;

/// <summary>Knows where units end: bars stand over the whole body, and don't nod with the head.</summary>
sealed class UnitHeads(ModelLibrary models)
{
    const float UsualHeight = 2;

    /// <summary>
    /// Weak keys: an entry doesn't keep its bars alive.
    /// </summary>
    readonly ConditionalWeakTable<UILivingEntity, ModelView> views = [];

    public Vector3 Of(UILivingEntity bars)
    {
        var at = View(bars) is { } view ? view.Object.Position + new Vector3(0, view.Lift, 0) : bars.livingEntity.Object.Position;
        return at + new Vector3(0, HeightOf(bars), 0);
    }

    public float HeightOf(UILivingEntity bars)
    {
        if (View(bars) is not { } view || models.Find(view.Model) is not { } model) return UsualHeight;
        return models.Mesh(model, Detail.Whole).Height * view.Size * view.Object.Scale.Y;
    }

    ModelView? View(UILivingEntity bars)
    {
        // A removed view is searched for again, and a failed search isn't remembered, so a view
        // that appears later is still found.
        if (views.TryGetValue(bars, out var known) && !known.IsRemoved) return known;
        if (bars.livingEntity.Object.GetInChildren<ModelView>() is not { } found) return null;
        views.AddOrUpdate(bars, found);
        return found;
    }
}
