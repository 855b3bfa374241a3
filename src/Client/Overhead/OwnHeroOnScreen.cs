using Tidehold.Client.Widgets;
using Tidehold.Client.Window;
using Tidehold.Engine.Ground;

namespace Tidehold.Client.Overhead;

/// <summary>Where the player's own hero is in the picture. Names, numbers and others' bars must not bury him.</summary>
static class OwnHeroOnScreen
{
    /// <summary>In design pixels from his feet.</summary>
    static readonly Box body = new(new Vector2(-24, -70), new Vector2(24, 0));

    public static Box Body(FrameView view)
    {
        var feet = view.Camera.ToScreen(view.Hero.AtHeight(view.HeroLift), view.Size);
        return new Box(feet + body.First * view.Scale, feet + body.Last * view.Scale);
    }
}
