using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Front;

namespace Tidehold.Game.Ui.Match;

/// <summary>
/// What the server told of the match that ended, in three steps: the side's cards, the rank, the statistics. It needs
/// neither the heroes nor the server, which may both be gone by then.
/// </summary>
public sealed class MatchResultManager() : MatchPanel("match/result")
{
    const float SecondsBetweenCards = 0.12f;

    /// <summary>From one card to the next, as in the layout.</summary>
    const float CardStep = 216;

    readonly PlayerResultManager[] playerResultManagers = null!;
    readonly Widget cards = null!;
    readonly ResultTitle title = null!;
    readonly Image auraMatchResult = null!, mvpFrame = null!;

    /// <summary>The own side, its most valuable player first.</summary>
    readonly List<PlayerResult> players = [];

    FriendOffers friends = null!;
    bool isDecided, hasOpened, isLeaving;

    public string endDate = "", endTime = "";
    public int gameTick;

    public static MatchResultManager? instance => Peer.Current.Find<MatchResultManager>();

    public bool isWin { get; private set; }

    /// <summary>The player's rank value before the match; 0 before his first.</summary>
    public int mmr { get; private set; }

    /// <summary>Closes the connection and the match's scene. It must run on something that outlasts both.</summary>
    public static IEnumerator<Wait> UnloadingRoutine()
    {
        var manager = TideholdNetworkManager.instance;
        LoadingWaitingCanvas.ShowLoading("Returning to Main Menu");
        manager.isMatchOver = true;
        manager.StopClient();
        yield return Wait.For(manager.Peer.Scenes.Load(SceneNames.MainMenu).Wait());
        // The menu keeps the overlay until it has the new profile.
        if (BtnControllerMainMenu.instance == null) LoadingWaitingCanvas.HideLoading();
        manager.road.OnReturned.Invoke();
    }

    public void OnDecided(bool isWin, string? ownUserID)
    {
        (isDecided, this.isWin) = (true, isWin);
        gameTick = BtnControllerInGame.instance?.matchTimerTick ?? 0;
        friends.Fetch(ownUserID);
    }

    public void OnSetMVPPlayerResult(PlayerResult result) => players.Insert(0, result);

    public void OnSetPlayerResult(PlayerResult result) => players.Add(result);

    public void OnCalculateRankByMMR(int mmr) => this.mmr = mmr;

    public void OnOpenMatchResult()
    {
        if (hasOpened) return;
        hasOpened = true;
        LoadVictoryDefeatAnimation.instance?.Hide();
        var praise = players.Count > 1 ? "Well fought. You won this together." : "Well fought.";
        title.Show(isWin, isWin ? praise : "Every tide turns. The next one may be yours.");
        auraMatchResult.Color = mvpFrame.Color = ResultTitle.ColorOf(isWin);
        // A smaller side stands in the middle.
        cards.AnchoredPosition = new Vector2((playerResultManagers.Length - players.Count) * CardStep / 2, 0);
        Open();
        Run(LandCards());
        // Whoever stayed here would keep his party's next match from coming together.
        if (IMatchSession.Current is { } session) Run(session.WatchForNextSearch(OnClickLobby));
        TideholdNetworkManager.instance.road.OnResults.Invoke();
    }

    public void OnClickContinueToRankCalculate()
    {
        Close();
        Object.Get<RankChangeScreen>()!.Show(mmr, isWin);
    }

    public void OnClickContinueToBattleStats()
    {
        ShowFriendButtons();
        BattleStatsAndHeroStatsManager.instance?.OpenFinal(isWin, endDate, endTime, gameTick);
    }

    /// <summary>The menu would reopen a party that is still held.</summary>
    public void OnClickMainMenu()
    {
        if (!isLeaving && IMatchSession.Current is { } session) TideholdNetworkManager.instance.Run(session.LeaveParty());
        OnClickLobby();
    }

    public void OnClickLobby()
    {
        if (isLeaving) return;
        isLeaving = true;
        TideholdNetworkManager.instance.Run(UnloadingRoutine());
    }

    public void OnAddFriend(string? userID) => friends.Ask(userID);

    protected override void OnCreated()
    {
        Peer.Install(this);
        base.OnCreated();
        friends = new FriendOffers(this);
        Listen(friends.Changed, ShowFriendButtons);
        Listen(Peer.Network.ClientStopped, OnServerLost);
    }

    /// <summary>The call that opens the results won't come any more.</summary>
    void OnServerLost(string reason)
    {
        if (isDecided) OnOpenMatchResult();
    }

    IEnumerator<Wait> LandCards()
    {
        foreach (var (card, result) in playerResultManagers.Zip(players))
        {
            card.Fill(result);
            ShowFriendButtons();
            UiSound.Play(ConstantParameter.SFX_Result_Card);
            yield return Wait.Seconds(SecondsBetweenCards);
        }
    }

    void ShowFriendButtons()
    {
        foreach (var card in playerResultManagers.Where(card => card.IsShown))
            card.ShowRelation(card.Value.UserID == friends.OwnUserID, friends.CanAsk(card.Value.UserID), friends.WasAskedHere(card.Value.UserID));
        foreach (var record in BattleStatsAndHeroStatsManager.instance?.Records ?? []) record.canAddFriend = friends.CanAsk(record.userID);
    }

    void AddFriend(PlayerResult result) => OnAddFriend(result.UserID);
}
