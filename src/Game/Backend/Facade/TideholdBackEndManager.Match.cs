using Tidehold.API;

namespace Tidehold.Game.Backend;

/// <summary>The facade as a match sees it.</summary>
public sealed partial class TideholdBackEndManager : IMatchSession
{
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
            yield return Wait.Seconds(SecondsBetweenPolls);
            yield return Wait.For(Ask<Service.GetOngoingMatchResponse>(apiService.GetOngoingMatch, found =>
                isSearching = found.pooling?.ticketMatchmakerID is { Length: > 0 } ticketID && ticketID != entered?.ticketMatchmakerID));
        }
        begun();
    }
}
