using Tidehold.Engine.Effects;

namespace Tidehold.Game.Net;

/// <summary>Shows a player on the ground how far a tower or a camp reaches, and by its colour whether it targets him.</summary>
public sealed class WarningRing
{
    const string Effect = "Mark_Warning";

    /// <summary>Its highest opacity: the fight within it must stay visible.</summary>
    const float Strongest = 0.47f;

    /// <summary>The reach for which the effect is made.</summary>
    const float DrawnReach = 7;

    static readonly EffectPaint green = Paint(0, 1, 0), yellow = Paint(1, 0.92f, 0.016f), red = Paint(1, 0, 0);

    SceneObject? ring;
    EffectView? view;

    public void Show(SceneObject around, float reach, Tower.WarningType type)
    {
        ring ??= Make(around, reach);
        if (view == null) return;
        view.Tint = type switch { Tower.WarningType.Green => green, Tower.WarningType.Yellow => yellow, _ => red };
        view.Opacity = Strongest;
        ring!.IsShown = true;
    }

    /// <param name="share">0 leaves the ring as it is, 1 makes it invisible.</param>
    public void Fade(float share) => view?.Opacity = (1 - share) * Strongest;

    public void Hide() => ring?.IsShown = false;

    public void Remove() => ring?.Remove();

    SceneObject? Make(SceneObject around, float reach)
    {
        var made = UnitEffects.Show(Effect, around, host: null);
        view = made?.GetInChildren<EffectView>();
        made?.LocalScale = new Vector3(reach / DrawnReach);
        return made;
    }

    static EffectPaint Paint(float r, float g, float b) => new(new Vector3(r, g, b) * 0.4f, new Vector3(r, g, b));
}
