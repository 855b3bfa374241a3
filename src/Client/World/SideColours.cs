using Tidehold.Engine.Views;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Client.World;

/// <summary>The screens' colours of the sides, for what stands in the world.</summary>
static class SideColours
{
    static readonly Vector3 mine = new(0.62f, 1, 0.60f);

    /// <summary>The player's own hero is green, like his health.</summary>
    public static Vector3 Of(ModelView view) => view.IsMine ? mine : Of(view.Side);

    public static Vector3 Of(ViewSide side) => side switch
    {
        ViewSide.Own => SideColor.Own.ToVector3(),
        ViewSide.Enemy => SideColor.Foe.ToVector3(),
        _ => SideColor.Neutral.ToVector3(),
    };
}
