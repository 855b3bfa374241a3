using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One hero in the zigzag of those that can be chosen.</summary>
sealed class HeroButton : Row<AllTargetUI>
{
    const float Aside = 50, StepDown = 55;

    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    readonly Image profilePic = null!, ground = null!;
    readonly Widget frameselected = null!;

    public void Refresh(bool isSelected, bool isGrey)
    {
        frameselected.IsShown = isSelected;
        profilePic.Color = ground.Color = isGrey ? Grey : Color.White;
        profilePic.Saturation = ground.Saturation = isGrey ? 0 : 1;
    }

    protected override void Show(AllTargetUI hero)
    {
        Root.Name = hero.targetName;
        Root.AnchoredPosition = new Vector2(Index % 2 == 0 ? Aside : -Aside, -StepDown * Index);
        (profilePic.Picture, ground.Picture) = (hero.targetSelectHeroProfile, hero.targetBackground);
    }
}
