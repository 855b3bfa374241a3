/*
 * Replaces the loading display with the log-in and takes the player to the main menu. Guest and
 * account log-in both raise the waiting overlay, run a backend request and meet in OnLoggedIn or
 * OnLoginFailed. Success starts the chat connection and the item build request and then loads the
 * menu's scene; failure takes the overlay down and shows the reason.
 */
using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>The log-in: as a guest at once, or with an account in the panel that slides up.</summary>
public sealed partial class LoadingGame
{
    const string LastNameKey = "Name of the last log-in";

    readonly Widget loginHolder = null!, guestEntry = null!, loginPanel = null!;
    readonly TextInput email = null!, password = null!;

    public void ShowLogin() => (loadingHolder.IsShown, loginHolder.IsShown) = (false, true);

    public void OpenCloseLoginPanel()
    {
        var isOpen = loginPanel.IsShown = !loginPanel.IsShown;
        guestEntry.IsShown = !isOpen;
        TitleBackdrop.instance?.HasLogo = !isOpen;
        // Only an empty field is filled, so a name typed before the panel was closed is still
        // there when it opens again.
        if (isOpen && email.Value == "") email.Value = Peer.Secrets.Read(LastNameKey) ?? "";
        // The cursor goes to the first field left to fill: email when no name is known, password
        // when one was remembered. Closing the panel clears the focus.
        Screens.Current!.Focused = !isOpen ? null : email.Value == "" ? email : password;
        UiSound.Play(isOpen ? ConstantParameter.SFX_Login_Popup_Open : ConstantParameter.SFX_Login_Popup_Close);
    }

    public void OnLogin()
    {
        UiSound.Play(ConstantParameter.SFX_Login_Login);
        // The trimmed name is what is checked, sent and remembered, so a name of blanks counts as
        // empty. The password goes out as typed.
        var name = email.Value.Trim();
        if (name == "" || password.Value == "")
        {
            ErrorNotification.Tell("Please fill in your e-mail and password, or log in as guest.");
            return;
        }
        LoadingWaitingCanvas.ShowLoading("Logging in...");
        Run(Backend.Login(
            name,
            password.Value,
            () =>
            {
                // Written only on success, so a mistyped name is not offered next time.
                Peer.Secrets.Write(LastNameKey, name);
                OnLoggedIn();
            },
            OnLoginFailed));
    }

    public void OnGuestLogin()
    {
        UiSound.Play(ConstantParameter.SFX_Login_Login);
        LoadingWaitingCanvas.ShowLoading("Generating Guest Account");
        Run(Backend.LoginAsGuest(OnLoggedIn, OnLoginFailed));
    }

    public void OnRegister() => Run(Backend.OpenAccountPage("/registration"));

    public void OnForgetPassword() => Run(Backend.OpenAccountPage("/forgetpassword"));

    /// <summary>For Tab, and for a click on the word "Password", which leaves no field focused.</summary>
    void FocusNextField() => Screens.Current!.Focused = password.IsFocused ? email : password;

    /// <summary>The overlay stays until the menu has the player's profile.</summary>
    void OnLoggedIn()
    {
        Backend.ConnectToChatService();
        Backend.Run(Backend.GetItemBuildInDatabase());
        Peer.Scenes.Load(SceneNames.MainMenu);
    }

    static void OnLoginFailed(string reason)
    {
        LoadingWaitingCanvas.HideLoading();
        ErrorNotification.Tell(reason);
    }
}
