using Tidehold.Engine.Views;

namespace Tidehold.Client.World;

/// <summary>The colours of the sides as the player sees them.</summary>
static class SideColours
{
    static readonly Vector3 neutral = new(0.89f, 0.72f, 0.40f), own = new(0.25f, 0.65f, 1), enemy = new(1, 0.35f, 0.31f);

    static readonly Vector3 Mine = new(0.62f, 1, 0.60f);

    /// <summary>The player's own hero is green, like his health.</summary>
    public static Vector3 Of(ModelView view) => view.IsMine ? Mine : Of(view.Side);

    public static Vector3 Of(ViewSide side) => side switch
    {
        ViewSide.Own => own,
        ViewSide.Enemy => enemy,
        _ => neutral,
    };
}
