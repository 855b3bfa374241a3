using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>From a matched ticket to the game server, and from wherever that ends back to the menu.</summary>
public sealed partial class TideholdBackEndManager
{
    const float SecondsToMatchSignal = 10, SecondsToHeroSelection = 33;
    const string BackToMatch = "Back to your match…";

    MMTicket? entered;
    Routine? timeout;

    /// <summary>The ticket whose match turned the player away, or which he plays in another window. He isn't led there unless he asks for a match.</summary>
    string closedTicketID = "";

    /// <summary>The connection to the match broke, and the follower leads back there.</summary>
    bool isWayBack;

    public string currentMatchID => entered?.matchID ?? "";

    /// <summary>From the moment that the player is sent to a game server until he is back in the menu.</summary>
    public bool IsInMatch => entered != null;

    public bool isSuccessfullyRecievedMatchSignal { get; private set; }
    public bool isSuccessfullyHeroSelection { get; private set; }

    static TideholdNetworkManager Network => TideholdNetworkManager.instance;

    /// <summary>The menu has loaded: the last match is behind the player.</summary>
    public void OnMainMenuLoaded()
    {
        if (IsInMatch) LeaveMatch();
        Run(ShowOnline());
    }

    /// <summary>Where this machine reaches the game server that a ticket names.</summary>
    public string ServerAddress(string connection) => options.GameServer is { } inner && !OwnAddress.Is(connection) ? inner : connection;

    void FollowMatchRoad()
    {
        var road = Network.road;
        Listen(road.OnEntered, OnEntered);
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

    /// <summary>The server answers, and has let the player in.</summary>
    void OnEntered()
    {
        // So far it was tried behind the menu.
        if (serverOutage != null) LoadingWaitingCanvas.ShowLoading(BackToMatch);
        (isWayBack, serverOutage) = (false, null);
    }

    void EnterMatch(MMTicket ticket)
    {
        if (IsInMatch) return;
        try
        {
            Network.ChangeIpaddress(ServerAddress(ticket.connection ?? ""));
        }
        catch (ArgumentException e)
        {
            closedTicketID = ticket.ticketMatchmakerID ?? "";
            SetTicket("");
            ErrorNotification.Tell($"The game server can't be found: {e.Message}");
            return;
        }
        if (ticket.ticketMatchmakerID != CurrentTicketID) SetTicket("");
        (entered, Network.ticketPass) = (ticket, ticket.pass);
        // A server that didn't answer is tried again behind the menu.
        if (serverOutage == null) LoadingWaitingCanvas.ShowLoading(isWayBack ? BackToMatch : "Connecting to Game Server...");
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
        if (isSuccessfullyHeroSelection) yield break;
        // The server answers, so it is others who are missing. It ends the match for them too when the player leaves.
        if (Network.localPlayer is { hasEntered: true }) CloseMatch("The match did not come together in time.");
        else OnDisconnected(Engine.Net.Network.NoAnswer);

        Wait Within(float seconds, Func<bool> isDone)
        {
            var end = Peer.Clock.Now + seconds;
            return Wait.Until(() => isDone() || Peer.Clock.Now >= end);
        }
    }

    void OnRefused(MatchRefusal reason)
    {
        if (!IsInMatch) return;
        CloseMatch(reason switch
        {
            MatchRefusal.OthersDidNotAccept => "Not everybody accepted the match.",
            MatchRefusal.DidNotAccept => "You did not accept the match.",
            MatchRefusal.NoHeroSelected => "NO HERO SELECTED, RETURN TO MAIN MENU.",
            MatchRefusal.LoadFailed => "The match could not be loaded. The game's log says why.",
            MatchRefusal.MatchOver => MatchIsOver,
            _ => "The match was cancelled.",
        });
        if (reason != MatchRefusal.DidNotAccept) return;
        Run(LeaveLobby());
        EndParty();
    }

    void OnDisconnected(string reason)
    {
        if (!IsInMatch || reason == Engine.Net.Network.Left) return;
        if (reason is TideholdNetworkManager.TakenOver or Engine.Net.Network.OtherVersion)
        {
            CloseMatch($"The connection to the game server is lost: {reason}.");
            return;
        }
        isWayBack = true;
        if (!isSuccessfullyRecievedMatchSignal) serverOutage = $"The game server can't be reached: {reason.TrimEnd('.')}. Trying again…";
        ReturnToMenu(message: null);
        if (serverOutage == null) LoadingWaitingCanvas.ShowLoading(BackToMatch);
    }

    void CloseMatch(string message)
    {
        closedTicketID = entered!.ticketMatchmakerID ?? "";
        (isWayBack, serverOutage) = (false, null);
        ReturnToMenu(message);
    }

    void ReturnToMenu(string? message)
    {
        LeaveMatch();
        LoadingWaitingCanvas.HideLoading();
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
