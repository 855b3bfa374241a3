using Tidehold.Engine.Views;

namespace Tidehold.Client.World.Figures;

/// <summary>How the marks that game code sets on a model are drawn.</summary>
static class FigureMarks
{
    const string Invisible = "_Invisibility", Ally = "_isAlly", InBush = "_isBush", Target = "_isTarget", Glowing = "_Glowing", Vanished = "_isVanished";

    /// <summary>Tints of the whole surface; a later one wins.</summary>
    static readonly (string Name, Vector4 Wash)[] washes =
    [
        (InBush, new(0.44f, 0.74f, 0.50f, 0.18f)),
        ("_isPurify", new(1, 0.97f, 0.78f, 0.50f)),
        ("_isImmortal", new(1, 0.80f, 0.38f, 0.62f)),
        ("_isFrosting", new(0.60f, 0.86f, 1, 0.68f)),
    ];

    static readonly Vector4 targetOutline = new(1, 0.90f, 0.55f, 1);

    /// <summary>Its opacity: own units that the enemy can't see are translucent.</summary>
    public static float Shown(ModelView view) => Has(view, Vanished) ? 0 : !Has(view, Invisible) ? 1 : Has(view, Ally) ? 0.7f : 0;

    public static void Apply(ModelView view, ref FigureLook look)
    {
        if (view.Marks.Count == 0) return;
        foreach (var (name, wash) in washes)
            if (Has(view, name)) look.Wash = wash;
        if (Has(view, Glowing)) look.Flash = 0.45f;
        if (!Has(view, Target)) return;
        look.OutlineColour = targetOutline;
        look.OutlineWidth *= 1.8f;
    }

    static bool Has(ModelView view, string name)
    {
        for (var i = 0; i < view.Marks.Count; i++)
            if (view.Marks[i].Name == name) return true;
        return false;
    }
}
