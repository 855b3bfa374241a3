using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>A player's handshake with the server: his ticket, who he is, and whether he comes back.</summary>
public sealed partial class PlayerTidehold
{
    bool hasSentTicket, hasRequestedData, hasEntered;

    /// <summary>Server: the ticket whose pass the player came with; null for a guest.</summary>
    PassHolder? Ticket => Manager.passes.TicketOf(userID);

    protected override void OnServerStarted()
    {
        connID = Owner!.Id;
        userID = Owner.UserID;
        Manager.players[Owner.Id] = this;
        After(NetLimits.SecondsToIdentify, () =>
        {
            // A benchmark admits its connections itself, without a user.
            if (!hasRequestedData && userID != null) Manager.TurnAway(Owner!, "the log-in timed out");
        });
    }

    protected override void OnServerStopped()
    {
        // The server's own end takes the manager away first.
        if (Peer.Find<TideholdNetworkManager>() is not { } manager) return;
        manager.players.Remove(Owner!.Id);
        if (manager.gamerooms.GetValueOrDefault(currentGameroomID) is { } room) Peer.Log.Info($"{userID} has left {room.gameroomID}, which is {room.stage}");
    }

    protected override void OnLocalPlayerStarted()
    {
        var ticket = Manager.CurrentTicketID;
        userID = Manager.KeepPass();
        if (ticket != "") CmdSendTicketID(ticket, userID);
        // Who comes without a ticket may have left a match that still runs.
        CmdRequestDataFromServer(userID, reconnecting: ticket == "");
    }

    /// <summary>A connection has one ticket: the one whose pass let it in.</summary>
    [Command]
    void SendTicketID(string id, string userID)
    {
        if (hasSentTicket || id != Ticket?.ticketID)
        {
            Manager.TurnAway(Owner!, "this ticket is not the player's, or was sent twice");
            return;
        }
        hasSentTicket = true;
        Peer.Log.Info($"userid : {this.userID}, ticketID : {id}");
        if (hasEntered) QueueTicket();
    }

    [Command]
    void RequestDataFromServer(string id, bool reconnecting)
    {
        if (id != userID) Refuse($"claims to be {id}");
        else if (hasRequestedData) Refuse("asks for his data again");
        else
        {
            hasRequestedData = true;
            // The client sends this once it has stored its new pass.
            Manager.passes.Confirm(id);
            if (reconnecting) Peer.Log.Info($"|RECONNECTING|user : {id} is commencing reconnection...");
            Run(RequestDataRoutine(id, reconnecting));
        }
    }

    /// <summary>Fetches the player's profile and answers with his record. Then he gets his old seat, a new one, or is sent back.</summary>
    IEnumerator<Wait> RequestDataRoutine(string id, bool reconnecting)
    {
        var error = default(string);
        yield return Wait.For(Manager.backend.GetUserProfile(id, (found, why) => (profile, error) = (found, why)));
        if (profile == null)
        {
            Manager.TurnAway(Owner!, error);
            yield break;
        }
        hasEntered = true;
        var back = Manager.FindLeftRoom(id, Ticket?.matchID);
        back?.TakeBack(this);
        TargetSendInformationToClient(null, new BasicPlayerInfo(connID, profile.name, profile.userID,
            BasicPlayerInfo.NoFraction, "", [], "_NONE", profile.icon));
        if (back != null) back.ShowWayBack(this);
        else if (hasSentTicket) QueueTicket();
        else if (reconnecting && Ticket != null) ReturnToTicket(Ticket.matchID);
    }

    /// <summary>The player comes back to a match that has no room: it is still gathering, or it is gone.</summary>
    void ReturnToTicket(string? matchID)
    {
        if (matchID != null && Manager.inComingMatchID.Contains(matchID))
        {
            hasSentTicket = true;
            QueueTicket();
            return;
        }
        if (matchID != null) Manager.ReportLost(matchID);
        TargetReturnToLobby(null);
    }

    void QueueTicket() => Manager.getTicketInfomationQueue.Enqueue(Manager.GetTicketInformation(Ticket!.ticketID, this));

    [Target]
    void SendInformationToClient(BasicPlayerInfo serverInfo)
    {
        userID = serverInfo.userID;
        profile = new TDHUserProfile { userID = userID, name = serverInfo.username, icon = serverInfo.profileIndex };
        connID = serverInfo.connID;
        Manager.road.OnEntered.Invoke();
    }
}
