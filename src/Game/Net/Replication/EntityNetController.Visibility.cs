using static Tidehold.Game.Simulation.ConstantParameter;

namespace Tidehold.Game.Net;

/// <summary>
/// Hides the entity from the player, or shows it. Invisibility, bushes and the fog of war can each hide it; a request to show
/// it is ignored while the buff of another reason is still held.
/// </summary>
public partial class EntityNetController
{
    (bool IsHidden, bool IsAlly)? drawn;

    /// <summary>Client: the fog of war hides the entity or uncovers it.</summary>
    public void SetHiddenFromVision(bool v)
    {
        if (v || (Unit is { IsInvisibility: false } unit && unit.GetBuffByID(BuffID_Bush) is not { isActive: true })) Hide(v);
    }

    public void SetHiddenFromBush(bool v)
    {
        if (v || Unit is not { IsInvisibility: true }) Hide(v);
    }

    [Rpc(IsKept = true)]
    public void SetInvisibility(bool v)
    {
        if (v || Unit?.GetBuffByID(BuffID_Bush) is not { isActive: true }) Hide(v);
    }

    [Rpc(IsKept = true)]
    void SetHiddenFromVisionInBush(bool v)
    {
        if (Unit?.GetBuffByID(BuffID_Bush) is { } bush) bush.isActive = v;
        SetHiddenFromBush(v);
    }

    /// <summary>As <see cref="SetHiddenFromVisionInBush"/>, but the other way round for who is neither neutral nor of that side.</summary>
    [Rpc(IsKept = true)]
    void SetHiddenFromVisionInBushAccordingToFraction(bool v, int fraction)
    {
        if (target is { } entity) SetHiddenFromVisionInBush((int)entity.fraction == fraction || entity.fraction == Fraction.Neutral ? v : !v);
    }

    [Rpc(IsKept = true)]
    void SetBushShader(bool v) => Mark(ModelMarks.InBush, v);

    /// <summary>Each player sees it as his side does: the others lose sight of the entity and its bars.</summary>
    void Hide(bool isHidden)
    {
        if (target is not { } entity) return;
        var isOwn = entity.fraction == Manager.viewFraction;
        var isSpectator = Manager.IsSpectator();
        if (!isOwn)
        {
            entity.isSeen = !isHidden;
            if (Unit is { gameUI: { } bars } unit && !(isHidden && isSpectator)) bars.LocalScale = isHidden ? Vector3.Zero : unit.scaleGameUI;
        }
        Draw(isHidden, isOwn || isSpectator);
    }

    /// <summary>Vision calls this every frame; only changes reach the models.</summary>
    void Draw(bool isHidden, bool isAlly)
    {
        if (drawn == (isHidden, isAlly)) return;
        drawn = (isHidden, isAlly);
        Mark(ModelMarks.Invisible, isHidden);
        Mark(ModelMarks.Ally, isAlly);
    }
}
