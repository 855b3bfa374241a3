using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>From a matched ticket to the game server, and from wherever that ends back to the menu.</summary>
public sealed partial class TideholdBackEndManager
{
    const float SecondsToMatchSignal = 10, SecondsToHeroSelection = 33;
    const string MatchIsOver = "Your match is over.";

    /// <summary>Tickets whose match the player has entered or tried to. None leads there a second time by itself.</summary>
    readonly HashSet<string> spentTickets = [];

    MMTicket? entered;
    bool isReturning;
    Routine? timeout;

    public string currentMatchID => entered?.matchID ?? "";

    /// <summary>From the moment that the player is sent to a game server until he is back in the menu.</summary>
    public bool IsInMatch => entered != null;

    public bool isSuccessfullyRecievedMatchSignal { get; private set; }
    public bool isSuccessfullyHeroSelection { get; private set; }

    static TideholdNetworkManager Network => TideholdNetworkManager.instance;

    /// <summary>The menu has loaded: the last match is behind the player, and his next entry is a first one.</summary>
    public void OnMainMenuLoaded()
    {
        if (IsInMatch) LeaveMatch();
        Run(ShowOnline());
    }

    /// <summary>Where this machine reaches the game server that a ticket names.</summary>
    public string ServerAddress(string connection) => options.GameServer ?? connection;

    /// <summary>Finds the party and the match that an earlier run or a lost connection has left, and goes back to them.</summary>
    public IEnumerator<Wait> Rejoin()
    {
        // The match first: the party's follower would take it for a new one.
        yield return Wait.For(ReturnToOngoingMatch(triesAgain: false));
        yield return Wait.For(RecoverParty());
    }

    IEnumerator<Wait> ReturnToOngoingMatch(bool triesAgain) => apiService.GetOngoingMatch(reply =>
    {
        if (reply.ticket is { connection.Length: > 0 } ticket && (triesAgain || !spentTickets.Contains(ticket.ticketMatchmakerID ?? "")))
            EnterMatch(ticket, isReturn: true);
        else if (triesAgain && reply.success) ErrorNotification.Tell(MatchIsOver);
        else if (triesAgain) OfferReturn(reply.Reason);
    });

    void OfferReturn(string reason) =>
        ErrorNotification.Instance?.DisplayErrorWindow($"{reason.TrimEnd('.')}. OK looks for your match again.", () => Run(ReturnToOngoingMatch(triesAgain: true)));

    void FollowMatchRoad()
    {
        var road = Network.road;
        Listen(road.OnMatchFound, _ => isSuccessfullyRecievedMatchSignal = true);
        Listen(road.OnHeroSelection, Arrive);
        Listen(road.OnLoading, _ => Arrive());
        Listen(road.OnRefused, OnRefused);
        Listen(road.OnDisconnected, OnDisconnected);

        void Arrive()
        {
            if (IsInMatch && !isSuccessfullyHeroSelection) Run(UpdateMyUserPresence(TDHUserPresenceType.Playing, "In match, Rank solo Mode"));
            isSuccessfullyRecievedMatchSignal = isSuccessfullyHeroSelection = true;
            LoadingWaitingCanvas.HideLoading();
        }
    }

    void EnterMatch(MMTicket ticket, bool isReturn)
    {
        if (IsInMatch) return;
        spentTickets.Add(ticket.ticketMatchmakerID ?? "");
        try
        {
            Network.ChangeIpaddress(ServerAddress(ticket.connection ?? ""));
        }
        catch (ArgumentException e)
        {
            SetTicket("");
            ErrorNotification.Tell($"The game server can't be found: {e.Message}");
            return;
        }
        // The server takes a player without a ticket id for one who returns.
        SetTicket(isReturn ? "" : ticket.ticketMatchmakerID ?? "");
        (entered, isReturning, Network.ticketPass) = (ticket, isReturn, ticket.pass);
        LoadingWaitingCanvas.ShowLoading(isReturn ? "Back to your match…" : "Connecting to Game Server...");
        timeout = Run(TimeOutCancel());
        Network.StopClient();
        // A failure comes as a disconnection, or as the timeout.
        Run(Network.AttemptToConnect(successfulCallback: null, failConnectCallback: null));
    }

    IEnumerator<Wait> TimeOutCancel()
    {
        isSuccessfullyRecievedMatchSignal = isSuccessfullyHeroSelection = false;
        yield return Within(SecondsToMatchSignal, () => isSuccessfullyRecievedMatchSignal);
        if (isSuccessfullyRecievedMatchSignal) yield return Within(SecondsToHeroSelection, () => isSuccessfullyHeroSelection);
        if (Network.status != NetworkStatus.Connected) OnDisconnected(Engine.Net.Network.NoAnswer);
        else if (!isSuccessfullyHeroSelection) ReturnToMenu("The match did not come together in time.", leavesParty: !isReturning);

        Wait Within(float seconds, Func<bool> isDone)
        {
            var end = Peer.Clock.Now + seconds;
            return Wait.Until(() => isDone() || Peer.Clock.Now >= end);
        }
    }

    void OnRefused(MatchRefusal reason) => ReturnToMenu(
        reason switch
        {
            MatchRefusal.OthersDidNotAccept => "Not everybody accepted the match.",
            MatchRefusal.DidNotAccept => "You did not accept the match.",
            MatchRefusal.NoHeroSelected => "NO HERO SELECTED, RETURN TO MAIN MENU.",
            MatchRefusal.LoadFailed => "The match could not be loaded. The game's log says why.",
            _ when isReturning && !isSuccessfullyRecievedMatchSignal => MatchIsOver,
            _ => "The match was cancelled.",
        },
        leavesParty: reason == MatchRefusal.DidNotAccept);

    void OnDisconnected(string reason)
    {
        if (entered == null || reason == Engine.Net.Network.Left) return;
        var message = isSuccessfullyRecievedMatchSignal ? $"The connection to the game server is lost: {reason}." : $"The game server can't be reached: {reason}.";
        // An outage may outlast one try, and the player can't search until his match has ended.
        if (isSuccessfullyRecievedMatchSignal || isReturning && reason == Engine.Net.Network.NoAnswer)
        {
            ReturnToMenu(message: null, leavesParty: false);
            OfferReturn(message);
        }
        else
        {
            ReturnToMenu(message, leavesParty: !isReturning);
        }
    }

    void ReturnToMenu(string? message, bool leavesParty)
    {
        if (!IsInMatch) return;
        LeaveMatch();
        LoadingWaitingCanvas.HideLoading();
        if (leavesParty)
        {
            // Whether or not the backend answers: the player must not be left in a dead lobby.
            Run(LeaveLobby());
            EndParty();
        }
        // A hero selection that is still loading would replace the menu.
        if (Peer.Scenes.Active.Path != SceneNames.MainMenu || Peer.Scenes.IsLoading) Peer.Scenes.Load(SceneNames.MainMenu);
        if (message != null) ErrorNotification.Tell(message);
    }

    void LeaveMatch()
    {
        entered = null;
        timeout?.Stop();
        Network.StopClient();
        Network.ticketPass = null;
        SetTicket("");
    }
}
