using Tidehold.API;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>What the player does with his party, which the matchmaker calls a pool.</summary>
public sealed partial class TideholdBackEndManager
{
    /// <summary>Requests under way that put the player into a party or out of it.</summary>
    int partyRequests;

    /// <summary>The party that the last poll found to be gone.</summary>
    string vanishedPoolID = "";

    /// <summary>Empty without a party.</summary>
    public string CurrentPoolingID { get; private set; } = "";

    public string CurrentPoolingLeaderID { get; private set; } = "";

    /// <summary>The party as the matchmaker has it, once a second. It makes up for events that were lost.</summary>
    public Callbacks<MMTicketPooling> onPoolPolled { get; } = new();

    /// <summary>The player has left his party, or it is gone.</summary>
    public Callbacks onPartyEnded { get; } = new();

    /// <summary>Counts the changes to party and ticket, so that a poll that was asked before one can't undo it.</summary>
    internal int PartyChanges { get; private set; }

    internal bool IsChangingParty => partyRequests > 0;

    public void CreatePartyPool(string gamemode, Action<string>? successCallback, Action<string>? failCallback) =>
        Run(CreateTicketPool(gamemode, successCallback, failCallback));

    /// <param name="successCallback">Takes the new party's id.</param>
    public IEnumerator<Wait> CreateTicketPool(string gamemode, Action<string>? successCallback, Action<string>? failCallback)
    {
        // The backend takes the player out of his old party, and says so before it answers.
        SetParty(null);
        return ChangeParty(apiService.CreateMMTicketPooling(gamemode, Route<Service.CreateMMTicketPoolingResponse>(reply =>
        {
            SetParty(reply.pooling);
            successCallback?.Invoke(CurrentPoolingID);
        }, failCallback)));
    }

    /// <summary>A refused join leaves the player in the party that he had.</summary>
    public IEnumerator<Wait> JoinLobby(string targetPool, Action? success, Action? reject)
    {
        if (targetPool == "")
        {
            ErrorNotification.Tell("please type lobby id to join.");
            yield break;
        }
        LoadingWaitingCanvas.ShowLoading("Joining Lobby");
        var (pool, hasJoined) = (default(MMTicketPooling), false);
        yield return Wait.For(GetMMTicketPooling(targetPool, found => pool = found));
        if (pool != null && string.IsNullOrEmpty(pool.ticketMatchmakerID))
            yield return Wait.For(ChangeParty(apiService.JoinMMTicketPooling(targetPool, reply => hasJoined = reply.success)));
        HideWait();
        if (hasJoined) SetParty(pool);
        (hasJoined ? success : reject)?.Invoke();
    }

    public IEnumerator<Wait> InviteToLobby(string targetUserID, Action<string>? failCallback = null)
    {
        if (CurrentTicketID != "") yield break;
        yield return Wait.For(apiService.CreateMMTicketPoolingInvitation(CurrentPoolingID, targetUserID, Route<BaseWSResponse>(success: null, failCallback)));
    }

    public IEnumerator<Wait> KickPlayerInLobby(string userID)
    {
        if (CurrentTicketID != "") yield break;
        yield return Wait.For(apiService.KickUserOutOfMMTicketPooling(CurrentPoolingID, userID, reply =>
        {
            Peer.Log.Info(reply.success ? "Kick Player Success." : "Kick Player Failed.");
            if (!reply.success) ErrorNotification.Tell(reply.Reason);
        }));
    }

    /// <summary>When the backend refuses, the player stays in his party.</summary>
    public IEnumerator<Wait> LeaveLobby(Action<string>? failCallback = null)
    {
        var poolID = CurrentPoolingID;
        if (poolID == "") yield break;
        yield return Wait.For(ChangeParty(apiService.LeaveMMTicketPooling(poolID, Route<BaseWSResponse>(_ =>
        {
            if (poolID == CurrentPoolingID) EndParty();
        }, failCallback))));
    }

    public IEnumerator<Wait> ChangeLobbyLeader(string newLeaderUserID)
    {
        if (CurrentPoolingID == "" || newLeaderUserID == CurrentPoolingLeaderID) yield break;
        yield return Wait.For(apiService.SelectLeaderOfMMTicketPooling(CurrentPoolingID, newLeaderUserID, Route<BaseWSResponse>(success: null, ErrorNotification.Tell)));
    }

    public IEnumerator<Wait> GetMMTicketPooling(string poolingID, Action<MMTicketPooling> success, Action<string>? failCallback = null) =>
        apiService.GetMMTicketPooling(poolingID, Route<Service.GetMMTicketPoolingResponse>(reply => success(reply.pooling!), failCallback));

    /// <summary>Fetches a party and its members' profiles.</summary>
    public IEnumerator<Wait> GetPoolingData(string poolingID, Action<InvitationData> success, Action<string>? failCallback = null)
    {
        var pool = default(MMTicketPooling);
        yield return Wait.For(GetMMTicketPooling(poolingID, found => pool = found, failCallback));
        if (pool == null) yield break;
        var profiles = new List<TDHUserProfile>();
        foreach (var userID in pool.userIDs ?? []) yield return Wait.For(GetProfileOf(userID, profiles.Add));
        success(new InvitationData(poolingID, pool, profiles));
    }

    public IEnumerator<Wait> GetProfileOf(string userID, Action<TDHUserProfile> success, Action<string>? failCallback = null) =>
        apiService.GetUserProfileByUserID(userID, Route<Service.GetUserProfileByUserIDResponse>(reply => success(reply.profile!), failCallback));

    /// <summary>What a poll has found.</summary>
    internal void FollowParty(MMTicketPooling? pool, bool isPlaying)
    {
        if (pool != null)
        {
            SetParty(pool, isPlaying ? CurrentTicketID : pool.ticketMatchmakerID ?? "");
        }
        else if (CurrentPoolingID != vanishedPoolID)
        {
            // The event that says why may still be on its way.
            vanishedPoolID = CurrentPoolingID;
        }
        else if (CurrentPoolingID != "")
        {
            EndParty();
            ErrorNotification.Tell("You are no longer in this party.");
        }
    }

    internal void EndParty()
    {
        SetParty(null);
        onPartyEnded.Invoke();
    }

    IEnumerator<Wait> ChangeParty(IEnumerator<Wait> request)
    {
        partyRequests++;
        try
        {
            yield return Wait.For(request);
        }
        finally
        {
            partyRequests--;
            PartyChanges++;
        }
    }

    /// <param name="ticketID">On which the party searches.</param>
    void SetParty(MMTicketPooling? pool, string ticketID = "")
    {
        PartyChanges++;
        (CurrentPoolingID, CurrentPoolingLeaderID) = (pool?.id ?? "", pool?.GetLeaderUserID() ?? "");
        if (!IsInMatch) SetTicket(ticketID);
        if (pool != null) onPoolPolled.Invoke(pool);
    }
}
