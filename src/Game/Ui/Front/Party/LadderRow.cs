using Tidehold.Engine.Widgets;
using Tidehold.Game.Catalogue;

namespace Tidehold.Game.Ui.Front;

/// <summary>One rank in the list of all, with the stars that it begins at.</summary>
sealed class LadderRow : Row<(RankConstant Rank, int FirstPlace)>
{
    readonly RankView rank = null!;
    readonly Text places = null!;

    protected override void Show((RankConstant Rank, int FirstPlace) value)
    {
        rank.Show(value.FirstPlace);
        places.Value = value.FirstPlace == 1 ? "from your first match" : $"from {value.FirstPlace} stars";
    }
}
