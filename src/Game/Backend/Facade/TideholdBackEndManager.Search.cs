using System.Net;
using Tidehold.API;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>The search for a match: its ticket, and the follower that watches party and ticket at the matchmaker.</summary>
public sealed partial class TideholdBackEndManager
{
    const float SecondsBetweenPolls = 1, SecondsAfterRequest = 0.5f;

    Routine? follower;

    /// <summary>Empty unless the party searches or the player has gone into its match. The player object sends it to the server.</summary>
    public string CurrentTicketID => Network.CurrentTicketID;

    /// <summary>The party has begun to search, or has stopped without a match.</summary>
    public Callbacks<bool> onChangeStateMatchMaking { get; } = new();

    /// <summary>The party as the matchmaker has it, once a second. It makes up for events that were lost.</summary>
    public Callbacks<MMTicketPooling> onPoolPolled { get; } = new();

    /// <summary>Opens a ticket for the party, or without one for the player alone, and then hides the wait overlay.</summary>
    public IEnumerator<Wait> StartMatchMaking()
    {
        if (CurrentPoolingID == "")
        {
            yield return Wait.For(RequestTicket());
            HideWait();
            yield break;
        }
        yield return Wait.For(apiService.RequestMatchWithTicketPooling(CurrentPoolingID, Route<Service.RequestMatchWithTicketPoolingResponse>(reply =>
        {
            var ticketID = reply.mmTicket!.ticketMatchmakerID ?? "";
            if (IsInMatch) return;
            if (spentTickets.Contains(ticketID)) ErrorNotification.Tell("Your party's last match is not over yet.");
            else SetTicket(ticketID);
        }, ErrorNotification.Tell)));
        yield return Wait.Seconds(SecondsAfterRequest);
        HideWait();
    }

    /// <summary>A match that was found can't be cancelled: the follower then leads into it.</summary>
    public IEnumerator<Wait> StopMatchMaking(Action? success = null)
    {
        var ticketID = CurrentTicketID;
        if (ticketID == "" || IsInMatch) yield break;
        LoadingWaitingCanvas.ShowLoading("Stop Matchmaking");
        var cancelled = new BaseWSResponse();
        yield return Wait.For(apiService.CancelMMTicket(ticketID, reply => cancelled = reply));
        HideWait();
        if (IsInMatch || cancelled.Is(HttpStatusCode.Conflict)) yield break;
        if (ticketID == CurrentTicketID) SetTicket("");
        if (cancelled.success) success?.Invoke();
        else ErrorNotification.Tell(cancelled.Reason);
    }

    /// <summary>The search without a party.</summary>
    public IEnumerator<Wait> RequestTicket()
    {
        var search = new TDHMatchMakingClient(apiService);
        return search.RequestForMatch(
            GameModes.Ranked1v1,
            onStateChanged: state => SetTicket(state is RequestForMatchState.WaitingForMatch or RequestForMatchState.Match ? search.TicketID : ""),
            onMatched: (id, connection, pass) => EnterMatch(new MMTicket { ticketMatchmakerID = id, connection = connection, pass = pass }, isReturn: false),
            cancellingTrigger: () => CurrentTicketID != search.TicketID,
            onError: static (_, reason) => ErrorNotification.Tell(reason));
    }

    /// <summary>The one follower. It lasts as long as the party, and rests during a match.</summary>
    IEnumerator<Wait> StartFollowingTicket()
    {
        var failedPolls = 0;
        yield return Wait.NextFrame;
        while (CurrentPoolingID != "")
        {
            var failure = default(string);
            if (!IsInMatch) yield return Wait.For(Poll(reason => failure = reason));
            failedPolls = failure == null ? 0 : failedPolls + 1;
            if (failedPolls == TDHMatchMakingClient.MostFailedPolls && !IsInMatch)
            {
                EndParty();
                ErrorNotification.Tell(failure!);
            }
            yield return Wait.Seconds(SecondsBetweenPolls);
        }
    }

    IEnumerator<Wait> Poll(Action<string> fail)
    {
        var changes = partyChanges;
        var polled = new Service.GetMMTicketPoolingResponse();
        yield return Wait.For(apiService.GetMMTicketPooling(CurrentPoolingID, reply => polled = reply));
        if (changes != partyChanges || IsInMatch) yield break;
        if (polled.pooling is not { } pool || !IsMemberOf(pool))
        {
            if (polled.success || polled.Is(HttpStatusCode.NotFound)) LoseParty();
            else fail(polled.Reason);
            yield break;
        }
        CurrentPoolingLeaderID = pool.GetLeaderUserID();
        onPoolPolled.Invoke(pool);

        var ticketID = pool.ticketMatchmakerID ?? "";
        SetTicket(spentTickets.Contains(ticketID) ? "" : ticketID);
        if (CurrentTicketID == "") yield break;
        var status = new Service.GetMMTicketStatusResponse();
        yield return Wait.For(apiService.GetMMTicketStatus(ticketID, reply => status = reply));
        if (ticketID != CurrentTicketID || IsInMatch) yield break;
        if (!status.success) fail(status.Reason);
        else if (status.canceledAt != null) SetTicket("");
        else if (status is { matchID.Length: > 0, connection.Length: > 0 })
            EnterMatch(new MMTicket { ticketMatchmakerID = ticketID, matchID = status.matchID, connection = status.connection, pass = status.pass }, isReturn: false);
    }

    void LoseParty()
    {
        EndParty();
        ErrorNotification.Tell("You are no longer in this party.");
    }

    void SetTicket(string ticketID)
    {
        if (ticketID == CurrentTicketID) return;
        partyChanges++;
        Network.CurrentTicketID = ticketID;
        Peer.Log.Debug($"|AT| {ticketID}");
        onChangeStateMatchMaking.Invoke(ticketID != "");
    }

    /// <summary>On the way into a match the overlay is the hand-over's.</summary>
    void HideWait()
    {
        if (!IsInMatch) LoadingWaitingCanvas.HideLoading();
    }
}
