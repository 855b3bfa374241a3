using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>The first three of the ranking and the player's own place, on the main menu.</summary>
sealed class RankingCard : View
{
    const int Places = 3;

    readonly LatestLoad load = new();
    readonly Rows<PlayerRankInPlayerRanking, RankedPlayer> best = null!;
    readonly PlayerRankInPlayerRanking myRank = null!;
    readonly ListNote note = null!;

    public void Refresh()
    {
        if (TideholdBackEndManager.myUserProfile is not { } own) return;
        var place = own.currentPositionOnMMRLeaderboard;
        myRank.Fill(new RankedPlayer(place is >= 1 and <= Leaderboard.ListedPlaces ? place : null, own));
        load.Start(Leaderboard.Fetch(load, Places, players =>
        {
            best.Show(players);
            myRank.IsShown = !players.Any(player => player.UserID == own.userID);
            note.Show(players.Count == 0 ? "Nobody has a rank yet." : null);
        }, _ =>
        {
            best.Clear();
            note.ShowFailure("");
        }));
    }
}
