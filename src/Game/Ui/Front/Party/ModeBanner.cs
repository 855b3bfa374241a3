using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>One mode to choose. The lit one has the gold button.</summary>
sealed class ModeBanner : Row<TeamMode>
{
    readonly Image cloth = null!;
    readonly Widget playButton = null!, chooseButton = null!;
    readonly Text title = null!;

    public void Light(bool isLit)
    {
        cloth.Picture = isLit ? "banner-lit" : "banner";
        (playButton.IsShown, chooseButton.IsShown) = (isLit, !isLit);
    }

    protected override void Show(TeamMode mode) => title.Value = mode.ToString();
}
