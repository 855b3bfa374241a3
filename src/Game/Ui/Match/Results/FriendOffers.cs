using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Match;

/// <summary>Whom of a match's players the player can still ask to be his friend. Without a session: nobody.</summary>
sealed class FriendOffers(Component host)
{
    /// <summary>Friends, and those who were asked.</summary>
    readonly HashSet<string> known = [];

    readonly HashSet<string?> askedHere = [];

    public Callbacks Changed { get; } = new();

    public string? OwnUserID { get; private set; }

    public bool CanAsk(string? userID) => IMatchSession.Current != null && !string.IsNullOrEmpty(userID) && userID != OwnUserID && !known.Contains(userID);

    public bool WasAskedHere(string? userID) => askedHere.Contains(userID);

    public void Fetch(string? ownUserID)
    {
        OwnUserID = ownUserID;
        if (IMatchSession.Current is not { } session) return;
        host.Run(session.ListFriendsAndAsked(found =>
        {
            known.UnionWith(found);
            Changed.Invoke();
        }));
    }

    /// <summary>The button goes at once, and comes back if the request fails.</summary>
    public void Ask(string? userID)
    {
        if (!CanAsk(userID)) return;
        known.Add(userID!);
        askedHere.Add(userID);
        Changed.Invoke();
        // On what outlasts the match: the player may leave before the request is sent.
        TideholdNetworkManager.instance.Run(IMatchSession.Current!.AskFriendship(userID!, reason =>
        {
            Peer.Current.Log.Warning($"friend request failed: {reason}");
            known.Remove(userID!);
            askedHere.Remove(userID);
            Changed.Invoke();
        }));
    }
}
