using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>One rank in the list of all, with the points that it begins at.</summary>
sealed class LadderRow : Row<int>
{
    readonly RankView rank = null!;
    readonly Text places = null!;

    protected override void Show(int firstPlace)
    {
        rank.Show(firstPlace);
        places.Value = firstPlace == 1 ? "from your first match" : $"from {firstPlace} points";
    }
}
