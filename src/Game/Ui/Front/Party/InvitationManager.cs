/*
 * Keeps the invite list beside the lobby filled and sends invitations from it. Update follows
 * Lobby.IsOpen: opening refreshes the list, closing stops the load, and while the lobby is open a
 * new load starts once loadAgainAt has passed. Replies go to ShowFriends, which replaces the rows,
 * while Update sets their invite buttons from the party, the search ticket and invitableAt.
 * ShowFriends also notes in movedAt when the rows changed, and Invite reads it to ignore a press
 * that comes too soon after.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The friends who can be invited, beside the lobby.</summary>
public sealed class InvitationManager : Component, IUpdated
{
    /// <summary>Who waits here for a friend sees him come online.</summary>
    const double SecondsBetweenLoads = 20;

    readonly LatestLoad load = new();

    /// <summary>When each friend may be invited again. Kept here, so that a refresh doesn't end the countdown.</summary>
    readonly Dictionary<string, double> invitableAt = [];

    readonly ChoiceGroup allLobbyFriendInviteBtn = null!;
    readonly Widget friendTab = null!, notOpenYet = null!, findPlayerButton = null!;
    readonly Rows<PlayerInInvitationList, ListedPlayer> inviteListTransform = null!;
    readonly Text friendOnline = null!;
    readonly Button refreshBtn = null!;
    readonly ListNote note = null!;
    Widget panel = new();
    /// <summary>
    /// Both are times on Peer.Clock. movedAt starts at the lowest value so that Invite holds back
    /// no press before the rows have first changed.
    /// </summary>
    double loadAgainAt, movedAt = double.MinValue;

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;
    static BtnControllerLobby Lobby => BtnControllerLobby.instance!;

    /// <summary>
    /// The disabled button also holds back the timed load in Update, which asks for it to be
    /// interactable. ShowFriends enables it again, after a failure too.
    /// </summary>
    public void OnRefresh()
    {
        (friendOnline.Value, refreshBtn.IsInteractable) = ("", false);
        if (inviteListTransform.Count == 0) note.ShowLoading();
        Load(reason =>
        {
            // Comes before the failure note, because ShowFriends sets the note itself and would
            // overwrite the reason.
            ShowFriends(FriendList.None);
            note.ShowFailure(reason);
        });
    }

    public void Update()
    {
        if (panel.IsShown != Lobby.IsOpen)
        {
            panel.IsShown = Lobby.IsOpen;
            if (Lobby.IsOpen) OnRefresh();
            else load.Stop();
        }
        if (!panel.IsShown) return;
        // What fails unasked leaves the list as it is.
        if (Peer.Clock.Now >= loadAgainAt && refreshBtn.IsInteractable) Load(static _ => { });
        var hasRoom = Backend.CurrentTicketID == "" && Lobby.partyMembers.Count < Lobby.currentTeamMode.Size();
        for (var i = 0; i < inviteListTransform.Count; i++)
        {
            var row = inviteListTransform[i];
            var isMember = Lobby.partyMembers.Contains(row.Value.UserID);
            // A member gets 0 seconds, so his disabled button reads "Invite" and not a countdown
            // left from his invitation.
            row.SetIsCanInvite(hasRoom && !isMember, isMember ? 0 : SecondsToWait(row.Value.UserID));
        }
    }

    protected override void OnCreated()
    {
        panel = Screens.Current!.Prepare("front/invite-list", this);
        allLobbyFriendInviteBtn.Switch(friendTab);
        allLobbyFriendInviteBtn.Chosen.Add(tab => notOpenYet.IsShown = tab != 0);
        allLobbyFriendInviteBtn.Select(0);
        Listen(BtnControllerMainMenu.instance!.onFriendAdded, () =>
        {
            if (panel.IsShown) OnRefresh();
        });
    }

    /// <summary>Rounded to milliseconds first, or a rounding error starts the count at 11.</summary>
    int SecondsToWait(string userID) => (int)Math.Ceiling(Math.Round(invitableAt.GetValueOrDefault(userID) - Peer.Clock.Now, digits: 3));

    /// <summary>
    /// The wait counts from the start of a load, not from its reply, so a refresh by hand also puts
    /// off the next timed load, and a failed one is tried again after the same 20 seconds.
    /// </summary>
    void Load(Action<string> failure)
    {
        loadAgainAt = Peer.Clock.Now + SecondsBetweenLoads;
        load.Start(FriendList.Fetch(load, ShowFriends, failure));
    }

    void ShowFriends(FriendList friends)
    {
        // Evaluated lazily, so the comparison has to run before Show replaces the rows.
        var shown = inviteListTransform.Select(static row => row.Value.UserID);
        // A changed order counts as well as a changed set: A, B becoming B, A sets movedAt.
        // Filling an empty list doesn't, as no friend was there to be pressed.
        if (inviteListTransform.Count > 0 && !shown.SequenceEqual(friends.Friends.Select(static friend => friend.UserID))) movedAt = Peer.Clock.Now;
        inviteListTransform.Show(friends.Friends);
        (friendOnline.Value, refreshBtn.IsInteractable) = (friends.OnlineCount, true);
        note.Show(friends.Total == 0 ? FriendList.Empty : null);
        findPlayerButton.IsShown = friends.Total == 0;
    }

    void OnFindPlayer() => BtnControllerMainMenu.instance!.OnClickSeeFriend();

    void Invite(ListedPlayer friend)
    {
        // Another friend has moved under the pointer.
        if (Peer.Clock.Now < movedAt + Pointer.SecondsOfADoubleClick) return;
        if (Backend.CurrentTicketID != "")
        {
            ErrorNotification.Tell("Cannot create invitation while finding match.");
            return;
        }
        // Entered before the request is sent, so the countdown begins at once and blocks a second
        // press. A failure takes the entry out again, and the friend can be invited without
        // waiting.
        invitableAt[friend.UserID] = Peer.Clock.Now + PartyCommands.SecondsBetweenInvitations;
        Run(Backend.InviteToLobby(friend.UserID, reason =>
        {
            invitableAt.Remove(friend.UserID);
            ErrorNotification.Tell(reason);
        }));
    }

    sealed class PlayerInInvitationList : PlayerRow<ListedPlayer>
    {
        readonly Button inviteButton = null!;
        readonly Text inviteText = null!;

        /// <param name="secondsToWait">Above 0 the button counts them down.</param>
        public void SetIsCanInvite(bool hasPlace, int secondsToWait)
        {
            inviteButton.IsShown = Value.Presence != TDHUserPresenceType.Offline;
            // A friend in a match, or one whose presence is null, has a visible button that can't
            // be pressed; only an offline friend has none.
            inviteButton.IsInteractable = hasPlace && secondsToWait <= 0 && Value.Presence == TDHUserPresenceType.Online;
            inviteText.Value = secondsToWait > 0 ? $"{secondsToWait} s" : "Invite";
        }
    }
}
