/*
 * Keeps the open requests, each joined with its sender's profile, and shows those whose sender is
 * still in the menu's friendRequestToMeListIDs. Answer takes the sender out of that shared list
 * before the backend replies, and puts both sender and request back if it refuses. ShowOpen brings
 * rows, count and note in line with the two lists, so it has to follow a change to either.
 */
using System.Net;
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The requests that wait for the player's answer. An answered one goes at once, and comes back if the backend refuses.</summary>
sealed class FriendRequests : View
{
    readonly LatestLoad load = new();
    readonly List<Request> open = [];
    readonly Rows<PlayerRow<Request>, Request> rows = null!;
    readonly Widget requestPin = null!;
    readonly ListNote note = null!;
    /// <summary>
    /// When an answer or a newly arrived request last moved the rows. The minimum value lets the
    /// first press through.
    /// </summary>
    double movedAt = double.MinValue;

    static BtnControllerMainMenu Menu => BtnControllerMainMenu.instance!;
    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void DisplayFriendRequest()
    {
        ShowOpen();
        load.Start(ListRequestProtocal());
    }

    /// <summary>Somebody has asked while the player looks on.</summary>
    public void ShowNew() => load.Start(ListNew());

    public void StopLoading()
    {
        load.Stop();
        open.Clear();
    }

    /// <summary>Shows the requests that still wait.</summary>
    public void ShowOpen(string? failure = null)
    {
        open.RemoveAll(static request => !Menu.friendRequestToMeListIDs.Contains(request.UserID));
        rows.Show(open);
        requestPin.IsShown = open.Count > 0;
        requestPin.Find<Text>("label")!.Value = $"{open.Count}";
        if (failure == null) note.Show(null);
        else note.ShowFailure(failure);
        IsShown = open.Count > 0 || failure != null;
    }

    IEnumerator<Wait> ListNew()
    {
        yield return Wait.For(ListRequestProtocal());
        // Set only once the new rows are in place, since the pause in Answer counts from the
        // moment they move.
        movedAt = Peer.Current.Clock.Now;
    }

    IEnumerator<Wait> ListRequestProtocal()
    {
        List<TDHFriendRequest> requests = [];
        string? failure = null;
        yield return Wait.For(Menu.FetchFriendRequests(fetched => requests = fetched, reason => failure = reason));
        // A sender whose profile can't be fetched can still be answered.
        var senders = requests.ConvertAll(static request => new TDHUserProfile { userID = request.fromUserID });
        // Each reply writes to its own index, so senders stays in line with requests in whatever
        // order the profiles arrive, and Zip pairs them correctly.
        yield return Wait.For(load.ForEach(requests.Count, i => Backend.GetProfileOf(requests[i].fromUserID ?? "", profile => senders[i] = profile)));
        // After a failed fetch requests is empty, so the old rows go and just the failure is
        // shown.
        open.Clear();
        open.AddRange(requests.Zip(senders, static (request, sender) => new Request(request.id, sender)));
        ShowOpen(failure);
    }

    void Accept(Request request) =>
        Answer(request, done => Backend.apiService.AcceptFriendRequest(request.ID, done), () => Menu.OnRequestAccepted(request.UserID));

    void Deny(Request request) => Answer(request, done => Backend.apiService.RejectFriendRequest(request.ID, done), answered: null);

    void Answer(Request request, Func<Action<BaseWSResponse>, IEnumerator<Wait>> send, Action? answered)
    {
        // Another request has moved under the pointer.
        if (Peer.Current.Clock.Now < movedAt + Pointer.SecondsOfADoubleClick) return;
        movedAt = Peer.Current.Clock.Now;
        // Has to come before ShowOpen, which drops the requests whose sender is not in this list.
        Menu.friendRequestToMeListIDs.Remove(request.UserID);
        ShowOpen();
        // Runs on the menu and not through load, so StopLoading does not cut off an answer when
        // the panel closes.
        Menu.Run(send(reply =>
        {
            if (reply.success)
            {
                answered?.Invoke();
                return;
            }
            ErrorNotification.Tell(reply.Reason);
            // It was answered elsewhere.
            if (reply.Is(HttpStatusCode.NotFound)) return;
            // A fetch may have refilled both lists in the meantime, hence the checks for
            // duplicates. The ID goes in before ShowOpen, or the request would be dropped again.
            if (!Menu.friendRequestToMeListIDs.Contains(request.UserID)) Menu.friendRequestToMeListIDs.Add(request.UserID);
            if (!open.Exists(other => other.ID == request.ID)) open.Add(request);
            ShowOpen();
        }));
    }

    sealed record Request(string? ID, TDHUserProfile Profile) : ListedPlayer(Profile);
}
