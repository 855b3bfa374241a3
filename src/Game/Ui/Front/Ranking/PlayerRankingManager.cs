using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The window with the hundred best players, of the world or among friends. The player's own row stays at its foot.</summary>
public sealed class PlayerRankingManager() : MenuWindow("front/ranking")
{
    readonly LatestLoad load = new();
    readonly ChoiceGroup allRankingListOverlayBtnGroup = null!, allRankingListOverlayBtn = null!;
    readonly Rows<PlayerRankInPlayerRanking, RankedPlayer> playerRankingContent = null!;
    readonly PlayerRankInPlayerRanking myRank = null!;
    readonly ScrollView list = null!;
    readonly ListNote note = null!;
    List<RankedPlayer>? world;
    string? failure;

    enum Group { Friend, Guild, World }

    public void OnOpenRanking()
    {
        (world, failure) = (null, null);
        Open();
        allRankingListOverlayBtnGroup.Select((int)Group.World);
        allRankingListOverlayBtn.Select(0);
        load.Start(StartGetLeaderBoard());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        allRankingListOverlayBtnGroup.Chosen.Add(_ => ShowList());
        allRankingListOverlayBtn.Chosen.Add(_ => ShowList());
    }

    protected override void OnClosed() => load.Stop();

    IEnumerator<Wait> StartGetLeaderBoard()
    {
        yield return Wait.For(Menu.FetchFriends());
        yield return Wait.For(Leaderboard.Fetch(load, Leaderboard.ListedPlaces, players => world = players, reason => failure = reason));
        ShowList();
    }

    void ShowList()
    {
        var (group, own) = ((Group)allRankingListOverlayBtnGroup.Selected, OwnPlayer.Profile);
        var hasBoard = group != Group.Guild && allRankingListOverlayBtn.Selected == 0;
        var players = !hasBoard || world == null ? [] : group == Group.World ? world : AmongFriends(world, own.userID);
        playerRankingContent.Show(players);
        list.ScrollToTop();
        myRank.Fill(players.Find(player => player.UserID == own.userID) ?? new RankedPlayer(Place: null, own));
        myRank.IsShown = hasBoard;

        if (!hasBoard) note.Show(FloatingNotice.NotOpenYet);
        else if (failure != null) note.ShowFailure(failure);
        else if (world == null) note.ShowLoading();
        else note.Show(players.Count == 0 ? "Nobody has a rank here yet." : null);
    }

    static List<RankedPlayer> AmongFriends(List<RankedPlayer> players, string? ownID) =>
    [
        .. players.Where(player => player.UserID == ownID || Menu.friendListIDs.Contains(player.UserID))
            .Select(static (player, index) => player with { Place = index + 1 }),
    ];
}
