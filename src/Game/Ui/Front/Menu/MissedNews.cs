using Tidehold.API;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>
/// What others did while the player had no menu before him, as in a match or at its results: the latest invitation, the
/// latest message of each friend, and a kick. It is raised again once he sees the menu.
/// </summary>
public sealed class MissedNews : Component, IUpdated
{
    readonly OrderedDictionary<string, MessagePackage> messages = [];
    InvitationData? invitation;
    bool wasKicked;

    public static bool IsAway =>
        BtnControllerMainMenu.instance == null || Backend.IsInMatch || Peer.Current.Scenes.IsLoading
        || LoadingWaitingCanvas.instance?.Title != null || ErrorNotification.Instance is { IsOpen: true };

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void Update()
    {
        if (!wasKicked && invitation == null && messages.Count == 0) return;
        // The next to log in may be somebody else.
        if (!TideholdBackEndManager.IsSignedIn) Forget();
        if (IsAway) return;
        if (wasKicked)
        {
            // The rest waits until he has read it.
            wasKicked = false;
            Backend.onKicked.Invoke();
            return;
        }
        var (invited, written) = (invitation, messages.Values.ToArray());
        Forget();
        // Fetched anew, as the party may be gone.
        if (invited != null) Backend.Run(Backend.FetchInvitation(invited.poolID, invited.inviterID));
        foreach (var message in written) Backend.onReceivedMsgCallback.Invoke(message);
    }

    protected override void OnCreated()
    {
        Listen(Backend.onInvited, data =>
        {
            if (IsAway) invitation = data;
        });
        Listen(Backend.onKicked, () => wasKicked |= IsAway);
        Listen(Backend.onReceivedMsgCallback, package =>
        {
            if (!IsAway || package is not { Channel: MessageChannel.Private, Sender: { } sender } || OwnPlayer.Is(sender)) return;
            messages.Remove(sender);
            messages.Add(sender, package);
        });
    }

    void Forget()
    {
        (wasKicked, invitation) = (false, null);
        messages.Clear();
    }
}
