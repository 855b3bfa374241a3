using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The ids of friends and requests, which every list of players consults. A list that can't be fetched stays as it was.</summary>
public sealed partial class BtnControllerMainMenu
{
    public List<string> friendListIDs { get; } = [];

    /// <summary>Those whom the player has asked to be friends, whatever came of it.</summary>
    public List<string> friendRequestListIDs { get; } = [];

    /// <summary>Those whose request to the player is open.</summary>
    public List<string> friendRequestToMeListIDs { get; } = [];

    /// <summary>A request to the player, or one of his own, was accepted.</summary>
    public Callbacks onFriendAdded { get; } = new();

    /// <summary>Of whom <see cref="onFriendAdded"/> has told.</summary>
    HashSet<string> knownFriends = [];

    public bool CanAddFriend(string? userID) =>
        userID != null && !OwnPlayer.Is(userID) && !friendListIDs.Contains(userID) && !friendRequestListIDs.Contains(userID);

    /// <summary>The request counts as sent at once, and no longer if the backend refuses it.</summary>
    public void AddFriend(string userID)
    {
        friendRequestListIDs.Add(userID);
        Run(Backend.SendFriendRequest(
            userID,
            _ =>
            {
                // The backend takes a request to somebody who has asked too as an acceptance.
                if (friendRequestToMeListIDs.Contains(userID)) OnRequestAccepted(userID);
                else Run(AwaitAcceptance(userID));
            },
            reply =>
            {
                friendRequestListIDs.Remove(userID);
                ErrorNotification.Tell(reply.Reason);
            }));
    }

    public void OnRequestAccepted(string userID)
    {
        friendRequestToMeListIDs.Remove(userID);
        if (!friendListIDs.Contains(userID)) friendListIDs.Add(userID);
        TellNewFriends();
    }

    /// <summary>The backend doesn't push that somebody has accepted.</summary>
    public IEnumerator<Wait> LookForNewFriends()
    {
        yield return Wait.For(FetchFriends());
        TellNewFriends();
    }

    public IEnumerator<Wait> FetchFriends(Action<string>? failure = null) => Backend.apiService.ListFriends(offset: 0, limit: 0, reply =>
    {
        if (reply.success) Replace(friendListIDs, reply.friendIDs!.Distinct());
        else failure?.Invoke(reply.Reason);
    });

    /// <param name="success">Takes the requests to the player that are open.</param>
    public IEnumerator<Wait> FetchFriendRequests(Action<List<TDHFriendRequest>>? success = null, Action<string>? failure = null) => Backend.ListFriendRequest(
        requests =>
        {
            var open = requests.FindAll(static request => request.status == TDHFriendRequestStatus.Created);
            Replace(friendRequestToMeListIDs, open.Select(static request => request.fromUserID));
            success?.Invoke(open);
        },
        failure);

    /// <summary>Two who want to play together answer each other at once.</summary>
    IEnumerator<Wait> AwaitAcceptance(string userID)
    {
        const int SecondsBetweenPolls = 3, MostPolls = 20;
        for (var polls = 0; polls < MostPolls && !knownFriends.Contains(userID); polls++)
        {
            yield return Wait.Seconds(SecondsBetweenPolls);
            yield return Wait.For(LookForNewFriends());
        }
    }

    void TellNewFriends()
    {
        if (knownFriends.IsSupersetOf(friendListIDs)) return;
        knownFriends = [.. friendListIDs];
        onFriendAdded.Invoke();
    }

    IEnumerator<Wait> FetchSocialCache()
    {
        yield return Wait.For(FetchFriends());
        knownFriends = [.. friendListIDs];
        yield return Wait.For(Backend.ListSendFriendRequest(
            reply => Replace(friendRequestListIDs, reply.requests!.Select(static request => request.toUserID)), onError: null));
        yield return Wait.For(FetchFriendRequests());
    }

    static void Replace(List<string> list, IEnumerable<string?> ids)
    {
        list.Clear();
        list.AddRange(ids.OfType<string>());
    }
}
