using Tidehold.API;

namespace Tidehold.Game.Backend;

public enum RequestForMatchState
{
    Requesting = 1,
    WaitingForMatch = 2,
    Match = 3,
    Cancelled = 98,
    Error = 99,
}

/// <summary>The search of a player without a party: one ticket, polled until it leads to a match.</summary>
public sealed class TDHMatchMakingClient(Service service)
{
    /// <summary>After so many failed polls a search is given up.</summary>
    public const int MostFailedPolls = 10;

    const string Prefix = "[TDHMatchMakingClient::RequestForMatch]";

    /// <summary>The ticket of the latest request; empty until the matchmaker has made it.</summary>
    public string TicketID { get; private set; } = "";

    /// <param name="onMatched">Takes the ticket's id, the game server's address and the player's pass.</param>
    /// <param name="cancellingTrigger">Ends the polling. The ticket stays open at the matchmaker.</param>
    public IEnumerator<Wait> RequestForMatch(
        string gameMode, Action<RequestForMatchState>? onStateChanged = null, Action<string, string, string?>? onMatched = null,
        Action? onCancel = null, Func<bool>? cancellingTrigger = null, Action<int, string>? onError = null, float pollingIntervalInSec = 2)
    {
        var log = Peer.Current.Log;
        TicketID = "";
        onStateChanged?.Invoke(RequestForMatchState.Requesting);
        var created = new Service.CreateMMTicketResponse();
        yield return Wait.For(service.CreateMMTicket(gameMode, reply => created = reply));
        if (!created.success)
        {
            log.Debug($"{Prefix} failed to create MMTicket error: {created.errorMsg}");
            Fail(created);
            yield break;
        }
        var id = TicketID = created.ticketID ?? "";
        log.Debug($"{Prefix} got ticketID: {id}");
        onStateChanged?.Invoke(RequestForMatchState.WaitingForMatch);

        var status = new Service.GetMMTicketStatusResponse();
        for (var errors = 0; errors < MostFailedPolls;)
        {
            yield return Wait.Seconds(pollingIntervalInSec);
            if (cancellingTrigger?.Invoke() == true)
            {
                onStateChanged?.Invoke(RequestForMatchState.Cancelled);
                log.Debug($"{Prefix} cancelling triggered... stop polling for ticket status");
                onCancel?.Invoke();
                yield break;
            }
            log.Debug($"{Prefix} getting status of ticket: {id}");
            yield return Wait.For(service.GetMMTicketStatus(id, reply => status = reply));
            if (!status.success) log.Debug($"{Prefix} failed to get MMTicket status: {id} error: {status.errorMsg} -- {++errors}/{MostFailedPolls}");
            else if (string.IsNullOrEmpty(status.matchID)) log.Debug($"{Prefix} match request of ticket: {id} still pending...");
            else
            {
                log.Debug($"{Prefix} match request of ticket: {id} now matched, and connection: {status.connection}");
                onStateChanged?.Invoke(RequestForMatchState.Match);
                onMatched?.Invoke(id, status.connection ?? "", status.pass);
                yield break;
            }
        }
        Fail(status);

        void Fail(BaseWSResponse reply)
        {
            onStateChanged?.Invoke(RequestForMatchState.Error);
            onError?.Invoke(reply.statusCode, reply.Reason);
        }
    }
}
