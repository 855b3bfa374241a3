using System.Net;
using Tidehold.API;
using Tidehold.Engine.Storage;
using Tidehold.Game.Ui;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>Logging in and out, and the account pages.</summary>
public sealed partial class TideholdBackEndManager
{
    const string GuestUserIDKey = "GuestUserIDKey", GuestSessionTokenKey = "GuestSessionTokenKey";
    const float SecondsBetweenProfilePolls = 2;

    internal static bool IsSignedIn => TDHSession.GetSessionToken() != "";

    public static bool HasGuest(ISecretStore secrets) => secrets.Read(GuestSessionTokenKey) != null;

    /// <param name="email">An e-mail address or a user name.</param>
    public IEnumerator<Wait> Login(string email, string password, Action? successCallback, Action<string>? failCallback)
    {
        var isAddress = email.Contains('@') && email.Contains(".com", StringComparison.OrdinalIgnoreCase);
        return isAddress ? apiService.LoginWithEmail(email, password, Finish) : apiService.LoginWithUsername(email, password, Finish);

        void Finish(Service.LoginWithEmailResponse reply)
        {
            if (!reply.success)
            {
                failCallback?.Invoke(reply.Reason + reply.errorTrackID);
                return;
            }
            TDHSession.SaveSessionToken(reply.sessionToken);
            myUserProfile = null;
            Run(ShowOnline());
            successCallback?.Invoke();
        }
    }

    /// <summary>Logs in as this player folder's guest, who is signed up the first time.</summary>
    public IEnumerator<Wait> LoginAsGuest(Action? successfulCallback, Action<string>? failedCallback)
    {
        if (!HasGuest(Peer.Secrets))
        {
            var signUp = new Service.SignUpAsGuestResponse();
            yield return Wait.For(apiService.SignUpAsGuest(reply => signUp = reply));
            if (!signUp.success)
            {
                failedCallback?.Invoke($"Sign Up Failed. {signUp.Reason}");
                yield break;
            }
            Peer.Secrets.Write(GuestUserIDKey, signUp.userID ?? "");
            Peer.Secrets.Write(GuestSessionTokenKey, signUp.sessionToken ?? "");
        }
        TDHSession.SaveSessionToken(Peer.Secrets.Read(GuestSessionTokenKey));

        var own = new Service.GetMyProfileResponse();
        yield return Wait.For(apiService.GetMyProfile(reply => own = reply));
        while (own.profile is { isPlayerDataReady: false })
        {
            yield return Wait.Seconds(SecondsBetweenProfilePolls);
            yield return Wait.For(apiService.GetMyProfile(reply => own = reply));
        }
        if (!own.success)
        {
            // The token is the guest's only key: it goes only when the backend has refused it.
            if (own.Is(HttpStatusCode.Unauthorized)) Peer.Secrets.Delete(GuestSessionTokenKey);
            failedCallback?.Invoke(own.Reason);
            yield break;
        }
        myUserProfile = own.profile;
        Run(ShowOnline());
        successfulCallback?.Invoke();
    }

    /// <summary>Opens the page on which a guest gives his account a name and a password.</summary>
    public IEnumerator<Wait> ConvertGuestAccount()
    {
        if (myUserProfile is not { } me) yield break;
        if (me.accountType != TDHAccountType.Guest)
        {
            ErrorNotification.Tell("You are no longer a guest.");
            yield break;
        }
        var issued = new Service.IssueGuestAccountConversionResponse();
        yield return Wait.For(apiService.IssueGuestAccountConversion(reply => issued = reply));
        if (issued.success) yield return Wait.For(OpenAccountPage($"/guestconversion/?SessionID={issued.conversionRequestID}&&TokenID={issued.token}"));
        else ErrorNotification.Tell(issued.Reason);
    }

    /// <summary>Shows one of the backend's pages in the system's browser, or names its address.</summary>
    public IEnumerator<Wait> OpenAccountPage(string path)
    {
        var address = options.Url + path;
        var opened = Application.Current.OpenUrl(address);
        yield return Wait.For(opened);
        if (opened is { IsCompletedSuccessfully: true, Result: true }) yield break;
        Input.Current.WriteClipboard(address);
        ErrorNotification.Tell($"No browser could be opened. This address is on your clipboard: {address}");
    }

    /// <summary>The backend no longer knows the player's session, as after a new password.</summary>
    void EndSession(string reason)
    {
        if (!IsSignedIn) return;
        guide.StopFollowing();
        backendOutage = null;
        TDHSession.ClearSessionToken();
        SetParty(null);
        LoadingWaitingCanvas.HideLoading();
        Peer.Scenes.Load(SceneNames.Start);
        ErrorNotification.Tell(reason);
    }

    public IEnumerator<Wait> ShowOnline() => UpdateMyUserPresence(TDHUserPresenceType.Online, "Online");

    /// <summary>Runs before the program ends. The backend takes a player who goes offline out of his party.</summary>
    public IEnumerator<Wait> Quit()
    {
        if (TDHSession.GetSessionToken() == "") yield break;
        var offline = Run(UpdateMyUserPresence(TDHUserPresenceType.Offline, "Offline"));
        // The request has read the token by now; it must go even if no answer comes.
        TDHSession.ClearSessionToken();
        yield return Wait.For(offline);
    }
}
