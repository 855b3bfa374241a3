using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>A hero on his own colours, as cards show him; one who is locked as a shadow.</summary>
sealed class HeroPicture : View
{
    static readonly Color Shadow = new(0, 0, 0, 0.6f);

    readonly Image background = null!, heroPic = null!, shadowPic = null!;

    public void Show(AllTargetUI? hero)
    {
        background.Picture = hero?.targetBackground;
        heroPic.Picture = hero?.targetFullBody;
        (shadowPic.Picture, shadowPic.Color) = (hero?.targetShowProfileLock, Shadow);
    }
}
