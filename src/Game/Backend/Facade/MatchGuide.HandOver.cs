/*
 * Enter begins a visit: it points the network at the ticket's server, starts a timeout and
 * connects. The events of the network's road then move the visit forward or end it. CloseMatch
 * ends it for good by remembering the ticket as closed, while a lost connection sets wayBack and
 * returns to the menu, from where the next Poll calls Enter again. LeaveMatch clears the visit on
 * every way back to the menu.
 */
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>From a matched ticket to the game server, and from wherever that ends back to the menu.</summary>
sealed partial class MatchGuide
{
    /// <summary>
    /// The second span begins when the first ends, so a player waits 43 seconds at most.
    /// </summary>
    const float SecondsToMatchSignal = 10, SecondsToHeroSelection = 33;
    const string BackToMatch = "Back to your match…";

    static TideholdNetworkManager Network => TideholdNetworkManager.instance;

    public void Enter(MMTicket ticket)
    {
        if (IsInMatch) return;
        try
        {
            Network.ChangeIpaddress(backend.ServerAddress(ticket.connection ?? ""));
        }
        catch (ArgumentException e)
        {
            // Without this the next poll, a second later, would find the same ticket and show the
            // same error again.
            closedTicketID = ticket.ticketMatchmakerID ?? "";
            backend.SetTicket("");
            ErrorNotification.Tell($"The game server can't be found: {e.Message}");
            return;
        }
        if (ticket.ticketMatchmakerID != backend.CurrentTicketID) backend.SetTicket("");
        (visit, Network.ticketPass) = (new Visit(ticket), ticket.pass);
        // A server that didn't answer is tried again behind the menu.
        if (wayBack?.Outage == null) LoadingWaitingCanvas.ShowLoading(wayBack != null ? BackToMatch : "Connecting to Game Server...");
        visit.Timeout = Run(TimeOutCancel());
        Network.StopClient();
        // A failure comes as a disconnection, or as the timeout.
        Run(Network.AttemptToConnect(successfulCallback: null, failConnectCallback: null));
    }

    public void LeaveMatch()
    {
        // The timeout is stopped first, as the visit holds the only reference to it. The visit is
        // cleared before StopClient, so that a disconnection reported by it finds no match and
        // starts no way back.
        visit?.Timeout?.Stop();
        visit = null;
        Network.StopClient();
        Network.ticketPass = null;
        backend.SetTicket("");
    }

    protected override void OnCreated()
    {
        var road = Network.road;
        Listen(road.OnEntered, OnEntered);
        Listen(road.OnMatchFound, _ => visit?.HasMatchSignal = true);
        Listen(road.OnHeroSelection, OnArrived);
        // Loading counts as arrival too, for a player who enters when the hero selection is
        // already past.
        Listen(road.OnLoading, _ => OnArrived());
        Listen(road.OnRefused, OnRefused);
        Listen(road.OnDisconnected, OnDisconnected);
    }

    /// <summary>The server answers, and has let the player in.</summary>
    void OnEntered()
    {
        // So far it was tried behind the menu.
        if (wayBack?.Outage != null) LoadingWaitingCanvas.ShowLoading(BackToMatch);
        wayBack = null;
    }

    void OnArrived()
    {
        LoadingWaitingCanvas.HideLoading();
        if (visit == null || visit.HasHeroSelection) return;
        // Both events may come in one visit; the flag lets the presence be sent only once. The
        // match signal is set as well, so that TimeOutCancel doesn't go on waiting for it.
        visit.HasMatchSignal = visit.HasHeroSelection = true;
        Run(backend.UpdateMyUserPresence(TDHUserPresenceType.Playing, "In match, Rank solo Mode"));
    }

    IEnumerator<Wait> TimeOutCancel()
    {
        yield return Within(SecondsToMatchSignal, () => HasMatchSignal);
        // Without a match signal after 10 seconds the second wait is skipped and the visit ends at
        // once.
        if (HasMatchSignal) yield return Within(SecondsToHeroSelection, () => HasHeroSelection);
        if (HasHeroSelection) yield break;
        // The server answers, so it is others who are missing. It ends the match for them too when the player leaves.
        if (Network.localPlayer is { hasEntered: true }) CloseMatch("The match did not come together in time.");
        else OnDisconnected(Engine.Net.Network.NoAnswer);

        Wait Within(float seconds, Func<bool> isDone)
        {
            // The end is fixed at the call. With a match signal after 4 seconds, the hero
            // selection has until second 37.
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
        // Only a player who didn't accept also leaves the lobby and his party; after the other
        // reasons he keeps them.
        if (reason != MatchRefusal.DidNotAccept) return;
        Run(backend.LeaveLobby());
        backend.EndParty();
    }

    void OnDisconnected(string reason)
    {
        if (!IsInMatch || reason == Engine.Net.Network.Left) return;
        // For these reasons the ticket is closed, so that polling doesn't lead the player straight
        // back.
        if (reason is TideholdNetworkManager.TakenOver or Engine.Net.Network.OtherVersion)
        {
            CloseMatch($"The connection to the game server is lost: {reason}.");
            return;
        }
        // Must come before ReturnToMenu, which clears the visit that HasMatchSignal reads. A
        // player who had seen the match gets no outage text and waits behind the loading screen;
        // otherwise the menu stays usable during the tries.
        wayBack = new WayBack(HasMatchSignal ? null : $"The game server can't be reached: {reason.TrimEnd('.')}. Trying again…");
        ReturnToMenu(message: null);
        // Comes after ReturnToMenu, which hides the loading screen.
        if (wayBack.Outage == null) LoadingWaitingCanvas.ShowLoading(BackToMatch);
    }

    void CloseMatch(string message)
    {
        // Needs a visit under way, and reads its ticket before ReturnToMenu clears it.
        closedTicketID = Ticket!.ticketMatchmakerID ?? "";
        wayBack = null;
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
}
