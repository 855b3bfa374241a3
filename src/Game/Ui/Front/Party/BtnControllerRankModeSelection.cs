/*
 * Leads into a party in two ways: a banner makes a new one through the lobby page, and a typed id
 * joins an existing one through the backend. Neither way opens the lobby directly; that page opens
 * itself when the backend reports the pool. The page also shows the player's rank and a single
 * information panel, whose contents take turns.
 */
using System.Globalization;
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The choice of a mode, the player's rank, and the way into a friend's party by its id.</summary>
public sealed class BtnControllerRankModeSelection() : MenuPage("front/mode")
{
    readonly List<ModeBanner> banner = null!;
    readonly RankView currentRank = null!;
    readonly Widget myRank = null!, information = null!, ladder = null!, notOpenYet = null!, position = null!;
    readonly Text totalStar = null!, informationTitle = null!, currentRanking = null!;
    readonly TextInput inputLobbyID = null!;
    readonly Rows<LadderRow, int> ladderRows = null!;

    public static BtnControllerRankModeSelection? instance => Peer.Current.Find<BtnControllerRankModeSelection>();

    /// <summary>
    /// The panel and the menu bar exclude each other; the bar reads this at each update.
    /// </summary>
    public override bool HasMenuBar => !information.IsShown;

    static BtnControllerLobby Lobby => BtnControllerLobby.instance!;

    public void OnSearchLobbyID() => Join(inputLobbyID.Value.Trim());

    /// <summary>The lobby opens by itself once the player is in a party.</summary>
    public void Join(string id) => Run(Backend.JoinLobby(id, success: null, static () => ErrorNotification.Tell("Cannot join this lobby.")));

    public void OnClickRankInformation() => ShowInformation("Rank information", ladder);

    public void OnClickRankReward() => ShowInformation("Rank rewards", notOpenYet);

    public void OnClickBehaviorScore() => ShowInformation("Behaviour score", notOpenYet);

    public void OnClickLeaderboardPrize()
    {
        // Must come before the position is shown, since ShowInformation hides it for the other
        // topics.
        ShowInformation("Leaderboard prizes", notOpenYet);
        var place = OwnPlayer.Profile.currentPositionOnMMRLeaderboard;
        // A place below 1 counts as unranked and gives N/A; 1234 reads 1,234 in an English
        // culture.
        currentRanking.Value = place < 1 ? "N/A" : place.ToString("N0", CultureInfo.CurrentCulture);
        position.IsShown = true;
    }

    public void OnClickExitInformation() => information.IsShown = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        Peer.Install(this);
        // A banner's index becomes its mode, so the order of the banners in the layout must match
        // the values of TeamMode.
        for (var i = 0; i < banner.Count; i++) banner[i].Fill((TeamMode)i);
        Light(TeamMode.Team);
        inputLobbyID.Submitted.Add(_ => OnSearchLobbyID());
        ladderRows.Show(Enumerable.Range(0, Backend.rankData.ranksConstant.Count).Select(Backend.rankData.FirstPlaceOf));
    }

    protected override void OnOpened()
    {
        var mmr = OwnPlayer.Profile.mmr;
        currentRank.Show(mmr);
        myRank.IsShown = mmr >= 1;
        totalStar.Value = mmr.ToString(CultureInfo.InvariantCulture);
        inputLobbyID.Value = "";
        // A panel left open earlier would otherwise still cover the page and keep the menu bar
        // away.
        OnClickExitInformation();
    }

    void Light(TeamMode mode)
    {
        foreach (var one in banner) one.Light(one.Value == mode);
    }

    void Choose(TeamMode mode)
    {
        Light(mode);
        UiSound.Play(ConstantParameter.SFX_Accept);
        Lobby.SelectMode(mode, isCreator: true);
    }

    void ShowInformation(string title, Widget content)
    {
        informationTitle.Value = title;
        // All three are hidden before the chosen one is shown; in the other order the content
        // would vanish again.
        ladder.IsShown = notOpenYet.IsShown = position.IsShown = false;
        content.IsShown = information.IsShown = true;
    }
}
