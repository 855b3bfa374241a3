using System.Net;
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Match;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The hub outside a match. It fetches what the other pages need of the player, and leads back to his party and his match.</summary>
public sealed partial class BtnControllerMainMenu() : MenuPage("front/menu")
{
    readonly PlayerInformation playerInformationManager = null!;
    readonly Image figure = null!;

    public static BtnControllerMainMenu? instance => Peer.Current.Find<BtnControllerMainMenu>();

    public List<string> friendListIDs { get; } = [];

    /// <summary>Those whom the player has asked to be friends, whatever came of it.</summary>
    public List<string> friendRequestListIDs { get; } = [];

    /// <summary>Those whose request to the player is open.</summary>
    public List<string> friendRequestToMeListIDs { get; } = [];

    public override bool HasMenuBar => true;

    /// <summary>The scene has loaded, after a log-in or a match.</summary>
    public void Begin()
    {
        StaticClass.InGame = false;
        TideholdBackEndManager.ClearMemory();
        SoundManager.instance?.ChangeBGMSound(ConstantParameter.BGM_mainMenuSceneSoundPath);
        Backend.OnMainMenuLoaded();
        Run(StartRoutine());
    }

    public bool CanAddFriend(string? userID) =>
        userID != null && userID != TideholdBackEndManager.myUserProfile?.userID && !friendListIDs.Contains(userID) && !friendRequestListIDs.Contains(userID);

    /// <summary>The request counts as sent at once, and no longer if the backend refuses it.</summary>
    public void AddFriend(string userID)
    {
        friendRequestListIDs.Add(userID);
        Run(Backend.SendFriendRequest(userID, failedCallback: reply =>
        {
            friendRequestListIDs.Remove(userID);
            ErrorNotification.Instance?.DisplayErrorWindow(reply.Reason);
        }));
    }

    public void GetUserProfile() => Run(Backend.GetUserProfile(AssignPlayerProfile, static reason => ErrorNotification.Instance?.DisplayErrorWindow(reason)));

    public static void AssignPlayerProfile(Service.GetMyProfileResponse response)
    {
        TideholdBackEndManager.myUserProfile = response.profile;
        TideholdBackEndManager.onProfileUpdate.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Peer.Install(this);
        Listen(TideholdBackEndManager.onProfileUpdate, OnUpdateProfile);
        OnUpdateProfile();
    }

    void OnUpdateProfile()
    {
        if (TideholdBackEndManager.myUserProfile is not { } profile) return;
        playerInformationManager.Show(profile);
        figure.Picture = ProfileIcons.FigureOf(profile.icon);
    }

    IEnumerator<Wait> StartRoutine()
    {
        LoadingWaitingCanvas.ShowLoading(LoadingWaitingCanvas.instance?.Title ?? "Loading...");
        var own = new Service.GetMyProfileResponse();
        yield return Wait.For(Backend.apiService.GetMyProfile(reply => own = reply));
        if (!own.success)
        {
            LoadingWaitingCanvas.HideLoading();
            ErrorNotification.Instance?.DisplayErrorWindow(own.Reason, own.Is(HttpStatusCode.Unauthorized) ? LogInAgain : () => Run(StartRoutine()));
            yield break;
        }
        AssignPlayerProfile(own);

        yield return Wait.For(Backend.Rejoin());
        if (Backend.CurrentPoolingID != "")
            yield return Wait.For(Backend.GetPoolingData(Backend.CurrentPoolingID, BtnControllerRankModeSelection.instance!.OnRemoteToJoinLobby));
        if (!Backend.IsInMatch) LoadingWaitingCanvas.HideLoading();
        yield return Wait.For(FetchSocialCache());
    }

    void LogInAgain() => Peer.Scenes.Load(SceneNames.Start);

    /// <summary>A list that can't be fetched stays as it was.</summary>
    IEnumerator<Wait> FetchSocialCache()
    {
        yield return Wait.For(Backend.apiService.ListFriends(offset: 0, limit: 0, reply =>
        {
            if (reply.success) Replace(friendListIDs, reply.friendIDs!);
        }));
        yield return Wait.For(Backend.ListSendFriendRequest(
            reply => Replace(friendRequestListIDs, reply.requests!.Select(static request => request.toUserID)), onError: null));
        yield return Wait.For(Backend.ListFriendRequest(
            requests => Replace(friendRequestToMeListIDs, requests.Where(IsOpen).Select(static request => request.fromUserID)), onError: null));

        static bool IsOpen(TDHFriendRequest request) => request.status == TDHFriendRequestStatus.Created;

        static void Replace(List<string> list, IEnumerable<string?> ids)
        {
            list.Clear();
            list.AddRange(ids.OfType<string>());
        }
    }
}
