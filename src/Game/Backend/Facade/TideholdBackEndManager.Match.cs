using Tidehold.API;

namespace Tidehold.Game.Backend;

/// <summary>The player's match: what its guide tells the screens, and what the match itself asks of the backend.</summary>
public sealed partial class TideholdBackEndManager : IMatchSession
{
    /// <summary>What is wrong at the moment, and will end by itself; null when nothing is.</summary>
    public string? Outage => backendOutage ?? guide.Outage;

    /// <summary>From the moment that the player is sent to a game server until he is back in the menu.</summary>
    public bool IsInMatch => guide.IsInMatch;

    public string currentMatchID => guide.Ticket?.matchID ?? "";
    public bool isSuccessfullyRecievedMatchSignal => guide.HasMatchSignal;
    public bool isSuccessfullyHeroSelection => guide.HasHeroSelection;

    /// <summary>The menu has loaded: the last match is behind the player.</summary>
    public void OnMainMenuLoaded()
    {
        if (IsInMatch) guide.LeaveMatch();
        Run(ShowOnline());
    }

    /// <summary>The menu is ready to show where the player is. The wait overlay stays until that is known.</summary>
    public void Follow() => guide.Follow();

    bool IMatchSession.IsSignedIn => IsSignedIn;

    IEnumerator<Wait> IMatchSession.ListFriendsAndAsked(Action<IEnumerable<string>> found)
    {
        yield return Wait.For(apiService.ListFriends(offset: 0, limit: 0, reply => found(reply.friendIDs ?? [])));
        yield return Wait.For(ListSendFriendRequest(reply => found(reply.requests?.Select(request => request.toUserID!) ?? []), onError: null));
    }

    IEnumerator<Wait> IMatchSession.AskFriendship(string userID, Action<string> failed) =>
        SendFriendRequest(userID, failedCallback: reply => failed(reply.Reason));

    IEnumerator<Wait> IMatchSession.LeaveParty() => LeaveLobby();

    IEnumerator<Wait> IMatchSession.WatchForNextSearch(Action begun)
    {
        var isSearching = false;
        while (!isSearching)
        {
            yield return Wait.Seconds(MatchGuide.SecondsBetweenPolls);
            yield return Wait.For(Ask<Service.GetOngoingMatchResponse>(apiService.GetOngoingMatch, found =>
                isSearching = found.pooling?.ticketMatchmakerID is { Length: > 0 } ticketID && ticketID != guide.Ticket?.ticketMatchmakerID));
        }
        begun();
    }
}
