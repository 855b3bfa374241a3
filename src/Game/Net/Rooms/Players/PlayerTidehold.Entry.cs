using Tidehold.Model;

namespace Tidehold.Game.Net;

/// <summary>A player's handshake with the server: his ticket, who he is, and whether he comes back.</summary>
public sealed partial class PlayerTidehold
{
    protected override void OnServerStarted()
    {
        connID = Owner!.Id;
        userID = Owner.UserID;
        Manager.players[Owner.Id] = this;
        Manager.ReportServerUsage();
    }

    protected override void OnServerStopped()
    {
        // The server's own end takes the manager away first.
        if (Peer.Find<TideholdNetworkManager>() is not { } manager) return;
        manager.players.Remove(Owner!.Id);
        manager.ReportServerUsage();
        if (manager.gamerooms.GetValueOrDefault(currentGameroomID) is { } room) Peer.Log.Info($"{userID} has left {room.gameroomID}, which is {room.stage}");
        // In a match the others go on seeing his name.
        else if (userID != null) manager.allPlayerProfile.Remove(userID);
    }

    protected override void OnLocalPlayerStarted()
    {
        var ticket = Manager.CurrentTicketID;
        userID = Manager.KeepPass();
        if (ticket != "") CmdSendTicketID(ticket, userID);
        // Who comes without a ticket may have left a match that still runs.
        CmdRequestDataFromServer(userID, reconnecting: ticket == "");
    }

    [Command]
    void SendTicketID(string id, string userID)
    {
        Peer.Log.Info($"userid : {userID}, ticketID : {id}");
        Manager.getTicketInfomationQueue.Enqueue(Manager.GetTicketInformation(id, this));
    }

    [Command]
    void RequestDataFromServer(string id, bool reconnecting)
    {
        if (id != userID)
        {
            Refuse($"claims to be {id}");
            return;
        }
        if (reconnecting) Peer.Log.Info($"|RECONNECTING|user : {id} is commencing reconnection...");
        Run(RequestDataRoutine(id, reconnecting));
    }

    /// <summary>Fetches the player's profile and answers with his record, then with the match that he left.</summary>
    IEnumerator<Wait> RequestDataRoutine(string id, bool reconnecting)
    {
        var error = default(string);
        yield return Wait.For(Manager.backend.GetUserProfile(id, (found, why) => (profile, error) = (found, why)));
        if (profile == null)
        {
            Peer.Log.Warning($"no profile of {id}: {error}");
            yield break;
        }
        var back = reconnecting ? Manager.FindLeftRoom(id) : null;
        back?.TakeBack(this);
        TargetSendInformationToClient(null, new BasicPlayerInfo(connID, profile.name, profile.userID,
            BasicPlayerInfo.NoFraction, "", [], "_NONE", profile.icon));
        back?.ShowWayBack(this);
    }

    [Target]
    void SendInformationToClient(BasicPlayerInfo serverInfo)
    {
        userID = serverInfo.userID;
        profile = new TDHUserProfile { userID = userID, name = serverInfo.username, icon = serverInfo.profileIndex };
        connID = serverInfo.connID;
        Manager.road.OnEntered.Invoke();
    }
}
