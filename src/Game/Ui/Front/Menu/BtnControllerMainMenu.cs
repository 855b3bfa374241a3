/*
 * Starts the menu and keeps the player's profile on it up to date. Begin prepares sound, memory
 * and backend and runs StartRoutine, which asks for the profile until it gets one, lets the
 * backend follow on, and last fetches friends and requests. A new profile goes through
 * AssignPlayerProfile, whose event leads to OnUpdateProfile and so to the widgets.
 */
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;

namespace Tidehold.Game.Ui.Front;

/// <summary>The hub outside a match. It fetches what the other pages need of the player; the facade then leads him to his party and his match.</summary>
public sealed partial class BtnControllerMainMenu() : MenuPage("front/menu")
{
    const float SecondsBetweenTries = 1;

    readonly PlayerInformation playerInformationManager = null!;
    readonly Image figure = null!;
    readonly NewsManager news = null!;
    readonly RankingCard rankingCard = null!;

    public static BtnControllerMainMenu? instance => Peer.Current.Find<BtnControllerMainMenu>();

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

    public void GetUserProfile() => Run(Backend.GetUserProfile(AssignPlayerProfile, ErrorNotification.Tell));

    public static void AssignPlayerProfile(Service.GetMyProfileResponse response)
    {
        // Stored before the event, because listeners such as OnUpdateProfile read it from there.
        TideholdBackEndManager.myUserProfile = response.profile;
        TideholdBackEndManager.onProfileUpdate.Invoke();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Peer.Install(this);
        Listen(TideholdBackEndManager.onProfileUpdate, OnUpdateProfile);
        // A profile from before the match may be there already, and the event tells only of later
        // ones.
        OnUpdateProfile();
        news.OnCreateNews(NewsManager.NewsType.Special, "Alpha active reward", "Check detail out here", OnClickAlphaActiveReward);
    }

    void OnUpdateProfile()
    {
        if (TideholdBackEndManager.myUserProfile is not { } profile) return;
        playerInformationManager.Show(profile);
        figure.Picture = ProfileIcons.FigureOf(profile.icon);
        rankingCard.Refresh();
    }

    IEnumerator<Wait> StartRoutine()
    {
        LoadingWaitingCanvas.ShowLoading(LoadingWaitingCanvas.instance?.Title ?? "Loading...");
        // The blank response counts as unsuccessful, which gets the loop started.
        var (own, isFollowed) = (new Service.GetMyProfileResponse(), false);
        while (!own.success)
        {
            yield return Wait.For(Backend.Ask<Service.GetMyProfileResponse>(Backend.apiService.GetMyProfile, reply => own = reply));
            if (own.success) AssignPlayerProfile(own);
            // After a match the old profile will do until the backend answers.
            if (!isFollowed && TideholdBackEndManager.myUserProfile != null)
            {
                // The loop may go round many times, but Follow must run once. After a log-in that
                // is on the first success; after a match on the first pass, even if the request
                // failed.
                isFollowed = true;
                Backend.Follow();
            }
            // Tries again for as long as it takes; there is no limit.
            if (!own.success) yield return Wait.Seconds(SecondsBetweenTries);
        }
        // Comes after Follow, so that slow friend lists don't hold up the way to a party or match.
        yield return Wait.For(FetchSocialCache());
    }
}
