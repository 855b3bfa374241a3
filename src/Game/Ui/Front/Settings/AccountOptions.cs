/*
 * Shows the player's account and, while it is a guest's, keeps asking the backend whether it has
 * become a registered one. Watch starts the polling coroutine and StopWatching ends it;
 * SettingOutGame calls them as the page's tab is chosen or left. ShowAccount redraws the page
 * before the first request and again after each one.
 */
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Game.Ui.Settings;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The player's account, and for a guest the way to a registered one.</summary>
sealed class AccountOptions : OptionPage
{
    const float SecondsBetweenPolls = 2;

    readonly LatestLoad watch = new();
    readonly PlayerProfilePortraitManager portrait = null!;
    readonly Text accountName = null!, accountKind = null!;
    readonly Widget guestAccountObject = null!, tideholdAccountObject = null!;

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;
    static bool IsRegistered => OwnPlayer.Profile.accountType == TDHAccountType.Register;

    /// <summary>A guest registers in the browser, which tells the game nothing: so the page asks for his profile while it shows.</summary>
    public void Watch() => watch.Start(FollowProfile());

    public void StopWatching() => watch.Stop();

    IEnumerator<Wait> FollowProfile()
    {
        ShowAccount();
        // A registered player gets a single ShowAccount and no request. The test comes again only
        // after the pause, so a change ends the loop up to two seconds after its reply.
        while (!IsRegistered)
        {
            yield return Wait.For(Backend.GetUserProfile(reply =>
            {
                // A reply that still says guest is dropped, so the profile is assigned only once
                // the account has changed.
                if (reply.profile!.accountType == TDHAccountType.Register) BtnControllerMainMenu.AssignPlayerProfile(reply);
            }, failCallback: null));
            ShowAccount();
            yield return Wait.Seconds(SecondsBetweenPolls);
        }
    }

    void ShowAccount()
    {
        var own = TideholdBackEndManager.myUserProfile;
        portrait.Show(own);
        accountName.Value = $"Player name: {Text.Plain(own?.name ?? "")}";
        accountKind.Value = IsRegistered ? "Registered account" : "Guest account, kept on this computer only";
        (tideholdAccountObject.IsShown, guestAccountObject.IsShown) = (IsRegistered, !IsRegistered);
    }

    void ConvertGuestAccount() => Backend.Run(Backend.ConvertGuestAccount());
}
