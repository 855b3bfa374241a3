namespace Tidehold.Engine.Effects;

/// <summary>The scene object of an effect, named as the game calls it, with the children that game code looks for.</summary>
public static class EffectTemplate
{
    /// <param name="more">What the game adds to the object.</param>
    public static Template Of(EffectRecipe recipe, Action<SceneObject, EffectView>? more = null) => new(recipe.Name, made =>
    {
        // A child carries what is seen, so that it can be hidden while the object itself goes on working.
        EffectView? view = null;
        made.AddChild("model", model => view = model.Add(new EffectView(recipe)));
        foreach (var part in recipe.Layers.Select(l => l.Part).OfType<string>().Distinct()) made.AddChild(part);
        if (recipe.Follows) made.Add<PositionConstraint>();
        more?.Invoke(made, view!);
    });
}
