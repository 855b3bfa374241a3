/*
 * Shows a profile's matches as rows, with a note for loading, for a failure or for an empty list.
 * OnClearMatchHistory empties the rows until Show brings new ones, and a pressed row passes its
 * match to MatchDetailsManager.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A profile's list of matches. A press on one opens its details.</summary>
sealed class MatchHistoryManager : View
{
    readonly Rows<MatchInMatchHistory, PlayedMatch> matchHistoryContent = null!;
    readonly ScrollView list = null!;
    readonly ListNote note = null!;

    public void Show(IEnumerable<MatchPlayHistoryEntry?> history, string ownerID)
    {
        // Null entries are dropped before the count below, so a history of nothing but nulls gets
        // the note for an empty one.
        matchHistoryContent.Show(history.OfType<MatchPlayHistoryEntry>().Select(entry => new PlayedMatch(entry, ownerID)));
        var isOwn = OwnPlayer.Is(ownerID);
        note.Show(matchHistoryContent.Count > 0 ? null : isOwn ? "Your first match will be here." : "No match yet.");
    }

    public void ShowFailure(string reason) => note.ShowFailure(reason);

    public void OnClearMatchHistory()
    {
        matchHistoryContent.Clear();
        note.ShowLoading();
    }

    public void ScrollToTop() => list.ScrollToTop();

    void OnShowMatchHistory(PlayedMatch match) => BtnControllerMainMenu.instance!.Scene.Find<MatchDetailsManager>()!.OnOpenMatchDetail(match);
}
