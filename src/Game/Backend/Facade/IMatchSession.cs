namespace Tidehold.Game.Backend;

/// <summary>The little that a match asks of the backend in the player's name.</summary>
public interface IMatchSession : IRemovable
{
    /// <summary>Null while nobody is signed in.</summary>
    static IMatchSession? Current => Peer.Current.Find<IMatchSession>() is { IsSignedIn: true } session ? session : null;

    bool IsSignedIn { get; }

    /// <summary>Tells the user ids of friends, then of those who were asked already. A failed reply tells nothing.</summary>
    IEnumerator<Wait> ListFriendsAndAsked(Action<IEnumerable<string>> found);

    IEnumerator<Wait> AskFriendship(string userID, Action<string> failed);

    IEnumerator<Wait> ShowOnline();

    IEnumerator<Wait> LeaveParty();

    /// <summary>Calls back when the player's party searches for its next match.</summary>
    IEnumerator<Wait> WatchForNextSearch(Action begun);

    IEnumerator<Wait> RecordAFK();
}
