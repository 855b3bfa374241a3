using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>Lies over the controls that change builds until these are fetched, and says so if they can't be.</summary>
sealed class BuildCover : View
{
    readonly Widget failed = null!;
    readonly ListNote note = null!;

    public void Show(HeroBuilds builds)
    {
        (IsShown, failed.IsShown) = (!builds.IsFetched, builds.Failure != null);
        note.ShowFailure(builds.Failure ?? "");
    }
}
