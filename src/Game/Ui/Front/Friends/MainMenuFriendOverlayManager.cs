/*
 * Brings together the friend list, which it fetches itself, and the views for requests and search,
 * which have loads of their own. DisplayFriend opens and empties the panel, then OnRefresh starts
 * both fetches; the friends arrive in ShowFriends, which splits them into three groups by
 * presence. While the panel is open, Update swaps the friend list for search results. OnClosed
 * stops the loads.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The friends' panel: requests that wait, the friends by presence, and the search for a player.</summary>
public sealed class MainMenuFriendOverlayManager() : MenuWindow("front/friends"), IUpdated
{
    static readonly string[] TabTitles = ["Friends", "Guild", "Recently"];

    readonly LatestLoad load = new();
    readonly ChoiceGroup allFriendListOverlayBtn = null!;
    readonly Text friendListText = null!, onlineCount = null!;
    readonly Widget friendTab = null!, friendList = null!, notOpenYet = null!;
    readonly Button refreshBtn = null!;
    readonly FriendGroup online = null!, inMatch = null!, offline = null!;
    readonly FriendRequests requests = null!;
    readonly FriendSearch search = null!;
    readonly ScrollView list = null!;
    readonly ListNote note = null!;

    public void DisplayFriend()
    {
        // Has to come first, as DisplayFriendProtocol does nothing while the panel is closed.
        Open();
        search.Clear();
        allFriendListOverlayBtn.Select(0);
        // Hides the groups of the last visit, so that DisplayFriendProtocol shows the loading note
        // in place of the empty-list text set here.
        ShowFriends(FriendList.None);
        list.ScrollToTop();
        OnRefresh();
    }

    public void OnRefresh()
    {
        requests.DisplayFriendRequest();
        DisplayFriendProtocol();
    }

    /// <summary>Somebody new would like to be friends.</summary>
    public void OnAsked()
    {
        // While closed there is nothing to update: DisplayFriend fetches the requests at the next
        // opening.
        if (IsOpen) requests.ShowNew();
    }

    public void Update()
    {
        if (!IsOpen) return;
        friendList.IsShown = !search.HasResults;
        search.Update();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(Menu.onFriendAdded, () =>
        {
            // Drops a request whose sender has left the menu's list; the friends themselves need a
            // new fetch.
            requests.ShowOpen();
            DisplayFriendProtocol();
        });
        allFriendListOverlayBtn.Chosen.Add(tab =>
        {
            friendListText.Value = TabTitles[tab];
            friendTab.IsShown = onlineCount.IsShown = refreshBtn.IsShown = tab == 0;
            notOpenYet.IsShown = tab != 0;
        });
    }

    protected override void OnClosed()
    {
        load.Stop();
        requests.StopLoading();
        search.Clear();
    }

    void DisplayFriendProtocol()
    {
        if (!IsOpen) return;
        (onlineCount.Value, refreshBtn.IsInteractable) = ("Online", false);
        // On a refresh the friends already in view stay until the reply, so the loading note is
        // only for an empty list.
        if (!online.IsShown && !inMatch.IsShown && !offline.IsShown) note.ShowLoading();
        load.Start(FriendList.Fetch(load, ShowFriends, reason =>
        {
            // Before the failure note, because ShowFriends sets the note itself. It also makes the
            // refresh button usable again.
            ShowFriends(FriendList.None);
            note.ShowFailure(reason);
        }));
    }

    void ShowFriends(FriendList friends)
    {
        online.Show(friends, TDHUserPresenceType.Online);
        inMatch.Show(friends, TDHUserPresenceType.Playing);
        offline.Show(friends, TDHUserPresenceType.Offline);
        (onlineCount.Value, refreshBtn.IsInteractable) = ($"Online {friends.OnlineCount}", true);
        // Total includes friends whose profile failed to load: with 3 of 5 loaded and one of these
        // offline, the heading says "Online 2/5" and no empty-list text appears.
        note.Show(friends.Total == 0 ? FriendList.Empty : null);
    }

    void OnOpenPrivateChat(ListedPlayer friend)
    {
        Close();
        Scene.Find<PrivateChatManager>()!.OnOpenPrivateChat(friend.Profile);
    }

    /// <summary>The friends of one presence under their heading.</summary>
    sealed class FriendGroup : View
    {
        readonly Rows<PlayerRow<ListedPlayer>, ListedPlayer> friends = null!;

        public void Show(FriendList all, TDHUserPresenceType presence)
        {
            friends.Show(all.Friends.Where(friend => friend.Presence == presence));
            // Hides the heading along with an empty group; DisplayFriendProtocol also reads this
            // to tell whether friends are in view.
            IsShown = friends.Count > 0;
        }
    }
}
