using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The player's friends with their presence: those online first, then those in a match, then the rest.</summary>
/// <param name="Total">Counts also those whose profile could not be fetched.</param>
sealed record FriendList(IReadOnlyList<ListedPlayer> Friends, int Total)
{
    public const string Empty = "Nobody here yet. Find a player by name.";

    static readonly TDHUserPresenceType?[] Order = [TDHUserPresenceType.Online, TDHUserPresenceType.Playing, TDHUserPresenceType.Offline];

    public static FriendList None { get; } = new([], 0);

    /// <summary>"3/5". Who is in a match counts as online.</summary>
    public string OnlineCount => $"{Friends.Count(static friend => friend.Presence != TDHUserPresenceType.Offline)}/{Total}";

    /// <summary>Calls back once, when every profile and presence is there.</summary>
    public static IEnumerator<Wait> Fetch(LatestLoad load, Action<FriendList> success, Action<string> failure)
    {
        var menu = BtnControllerMainMenu.instance!;
        string? refusal = null;
        yield return Wait.For(menu.FetchFriends(reason => refusal = reason));
        string[] ids = refusal == null ? [.. menu.friendListIDs] : [];
        var friends = new ListedPlayer?[ids.Length];
        yield return Wait.For(load.ForEach(ids.Length, FetchFriend));

        List<ListedPlayer> found = [.. Order.SelectMany(presence => friends.OfType<ListedPlayer>().Where(friend => friend.Presence == presence))];
        if (found.Count == 0 && refusal != null) failure(refusal);
        else success(new FriendList(found, ids.Length));

        IEnumerator<Wait> FetchFriend(int place)
        {
            TDHUserProfile? profile = null;
            yield return Wait.For(TideholdBackEndManager.instance!.GetProfileOf(ids[place], fetched => profile = fetched, reason => refusal = reason));
            if (profile != null) yield return Wait.For(PresenceView.Fetch(ids[place], presence => friends[place] = new ListedPlayer(profile, presence)));
        }
    }
}
