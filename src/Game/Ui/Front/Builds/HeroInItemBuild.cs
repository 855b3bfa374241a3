using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>A hero's face on the wheel of the build page and in the editor's hero list.</summary>
sealed class HeroInItemBuild : Row<AllTargetUI>
{
    static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    readonly Image profilePic = null!;
    readonly Widget chosen = null!;
    readonly Text? entryName = null;

    public void OnSetActive(bool active) => (profilePic.Color, chosen.IsShown) = (active ? Color.White : Grey, active);

    protected override void Show(AllTargetUI hero)
    {
        profilePic.Picture = hero.targetPlayerProfile;
        entryName?.Value = hero.targetName;
    }
}
