using Tidehold.Engine.Views;
using Tidehold.Game.Net;

namespace Tidehold.Client.World.Figures;

/// <summary>How the marks that game code sets on a model are drawn.</summary>
static class FigureMarks
{
    const float HiddenAllyOpacity = 0.7f;

    /// <summary>Tints of the whole surface; a later one wins.</summary>
    static readonly (string Name, Vector4 Wash)[] washes =
    [
        (ModelMarks.InBush, new(0.44f, 0.74f, 0.50f, 0.18f)),
        (ModelMarks.Purified, new(1, 0.97f, 0.78f, 0.50f)),
        (ModelMarks.Immortal, new(1, 0.80f, 0.38f, 0.62f)),
        (ModelMarks.Frozen, new(0.60f, 0.86f, 1, 0.68f)),
    ];

    static readonly Vector4 targetOutline = new(1, 0.90f, 0.55f, 1);

    /// <summary>Its opacity: own units that the enemy can't see are translucent.</summary>
    public static float Shown(ModelView view)
    {
        if (view.HasMark(ModelMarks.Vanished)) return 0;
        if (!view.HasMark(ModelMarks.Invisible)) return 1;
        return view.HasMark(ModelMarks.Ally) ? HiddenAllyOpacity : 0;
    }

    public static void Apply(ModelView view, ref FigureLook look)
    {
        foreach (var (name, wash) in washes)
            if (view.HasMark(name)) look.Wash = wash;
        if (view.HasMark(ModelMarks.Glowing)) look.Flash = 0.45f;
        if (!view.HasMark(ModelMarks.Target)) return;
        look.OutlineColour = targetOutline;
        look.OutlineWidth *= 1.8f;
    }
}
