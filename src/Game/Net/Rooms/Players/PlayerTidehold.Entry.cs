using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>A player's handshake with the server: his ticket and who he is. The server tells whether he comes back.</summary>
public sealed partial class PlayerTidehold
{
    bool hasSentTicket, hasRequestedData;

    /// <summary>The server has taken the player in, and has told his client.</summary>
    public bool hasEntered { get; private set; }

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
        // Nobody shall wait for a player who has given up. One whose connection broke may still come back.
        else if (Owner.HasLeft && Ticket?.matchID is { } matchID && !manager.gamerooms.ContainsKey(matchID)) manager.EndAbnormally(matchID, MatchFailure.PlayersMissing);
    }

    protected override void OnLocalPlayerStarted()
    {
        var ticket = Manager.CurrentTicketID;
        userID = Manager.KeepPass();
        if (ticket != "") CmdSendTicketID(ticket, userID);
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
            Run(RequestDataRoutine(id));
        }
    }

    /// <summary>Fetches the player's profile and answers with his record. Then he gets his old seat, a new one, or is sent back.</summary>
    IEnumerator<Wait> RequestDataRoutine(string id)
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
        if (back != null)
        {
            Peer.Log.Info($"|RECONNECTING|user : {id} is commencing reconnection...");
            back.ShowWayBack(this);
        }
        else if (Ticket != null)
        {
            EnterByTicket(Ticket);
        }
    }

    /// <summary>The player's match has no room: it is gathering, or it is over.</summary>
    void EnterByTicket(PassHolder ticket)
    {
        if (ticket.matchID is { } matchID && Manager.inComingMatchID.Contains(matchID))
        {
            Manager.getTicketInfomationQueue.Enqueue(Manager.GetTicketInformation(ticket.ticketID, this));
            return;
        }
        // As after a restart of the server.
        if (ticket.matchID != null) Manager.ReportLost(ticket.matchID);
        TargetCloseMatchOver(null);
    }

    [Target]
    void CloseMatchOver() => Leave(MatchRefusal.MatchOver);

    [Target]
    void SendInformationToClient(BasicPlayerInfo serverInfo)
    {
        userID = serverInfo.userID;
        profile = new TDHUserProfile { userID = userID, name = serverInfo.username, icon = serverInfo.profileIndex };
        connID = serverInfo.connID;
        hasEntered = true;
        Manager.road.OnEntered.Invoke();
    }
}
