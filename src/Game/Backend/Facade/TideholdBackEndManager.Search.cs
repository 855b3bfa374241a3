using System.Net;
using Tidehold.API;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>The search for a match.</summary>
public sealed partial class TideholdBackEndManager
{
    const float SecondsAfterRequest = 0.5f;

    /// <summary>Empty unless the party searches or the player has gone into its match. The player object sends it to the server.</summary>
    public string CurrentTicketID => TideholdNetworkManager.instance.CurrentTicketID;

    /// <summary>The party has begun to search, or has stopped without a match.</summary>
    public Callbacks<bool> onChangeStateMatchMaking { get; } = new();

    /// <summary>
    /// Opens a ticket for the party, or without one for the player alone, and then hides the wait overlay. Who still has a
    /// match is led back there.
    /// </summary>
    public IEnumerator<Wait> StartMatchMaking()
    {
        guide.ReopenMatch();
        if (CurrentPoolingID == "")
        {
            yield return Wait.For(RequestTicket());
            HideWait();
            yield break;
        }
        var refusal = default(string);
        yield return Wait.For(apiService.RequestMatchWithTicketPooling(CurrentPoolingID, Route<Service.RequestMatchWithTicketPoolingResponse>(
            reply =>
            {
                if (!IsInMatch) SetTicket(reply.mmTicket!.ticketMatchmakerID ?? "");
            },
            reason => refusal = reason)));
        if (refusal != null) yield return Wait.For(guide.Poll());
        if (refusal != null && !IsInMatch) ErrorNotification.Tell(refusal);
        yield return Wait.Seconds(SecondsAfterRequest);
        HideWait();
    }

    /// <summary>A match that was found can't be cancelled: the guide then leads into it.</summary>
    public IEnumerator<Wait> StopMatchMaking(Action? success = null)
    {
        var ticketID = CurrentTicketID;
        if (ticketID == "" || IsInMatch) yield break;
        LoadingWaitingCanvas.ShowLoading("Stop Matchmaking");
        var cancelled = new BaseWSResponse();
        yield return Wait.For(apiService.CancelMMTicket(ticketID, reply => cancelled = reply));
        HideWait();
        if (IsInMatch || cancelled.Is(HttpStatusCode.Conflict)) yield break;
        if (!cancelled.success)
        {
            // The search goes on.
            ErrorNotification.Tell(cancelled.Reason);
            yield break;
        }
        if (ticketID == CurrentTicketID) SetTicket("");
        success?.Invoke();
    }

    /// <summary>The search without a party.</summary>
    public IEnumerator<Wait> RequestTicket()
    {
        var search = new TDHMatchMakingClient(apiService);
        return search.RequestForMatch(
            GameModes.Ranked1v1,
            onStateChanged: state => SetTicket(state is RequestForMatchState.WaitingForMatch or RequestForMatchState.Match ? search.TicketID : ""),
            onMatched: (id, connection, pass) => guide.Enter(new MMTicket { ticketMatchmakerID = id, connection = connection, pass = pass }),
            cancellingTrigger: () => CurrentTicketID != search.TicketID,
            onError: static (_, reason) => ErrorNotification.Tell(reason));
    }

    internal void SetTicket(string ticketID)
    {
        if (ticketID == CurrentTicketID) return;
        PartyChanges++;
        TideholdNetworkManager.instance.CurrentTicketID = ticketID;
        Peer.Log.Debug($"|AT| {ticketID}");
        onChangeStateMatchMaking.Invoke(ticketID != "");
    }

    /// <summary>On the way into a match the overlay is the hand-over's.</summary>
    internal void HideWait()
    {
        if (!IsInMatch) LoadingWaitingCanvas.HideLoading();
    }
}
