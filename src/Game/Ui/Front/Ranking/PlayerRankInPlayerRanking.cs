using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>One place of the ranking, in its window or on the menu's card.</summary>
sealed class PlayerRankInPlayerRanking : PlayerRow<RankedPlayer>
{
    const int Medals = 3;

    readonly Text playerNo = null!, playerStar = null!;
    readonly Widget thisPlayerBackground = null!;
    readonly Widget? otherPlayerBackground = null;
    readonly Image? playerNoPic = null;
    readonly RankView? rankingName = null;

    protected override void Show(RankedPlayer ranked)
    {
        base.Show(ranked);
        var hasMedal = playerNoPic != null && ranked.Place is >= 1 and <= Medals;
        playerNoPic?.Picture = hasMedal ? $"medal-{ranked.Place}" : null;
        playerNo.Value = hasMedal ? "" : ranked.Place?.ToString() ?? "N/A";
        playerStar.Value = $"{ranked.Profile.mmr}";
        rankingName?.ShowWithTier(ranked.Profile.mmr);
        thisPlayerBackground.IsShown = OwnPlayer.Is(ranked.UserID);
        otherPlayerBackground?.IsShown = !thisPlayerBackground.IsShown && Index % 2 == 1;
    }
}
