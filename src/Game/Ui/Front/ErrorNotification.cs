using Tidehold.Engine.Widgets;
using Tidehold.Game.Ui.Match;

namespace Tidehold.Game.Ui.Front;

/// <summary>The game's one message window: a text that waits for its OK. A new message takes the place of the old one.</summary>
public sealed class ErrorNotification : Component
{
    readonly Text errorText = null!;
    readonly Button acceptErrorButton = null!;
    readonly Image noticIcon = null!;

    Widget failedWindow = new();

    public static ErrorNotification? Instance => Peer.Current.Find<ErrorNotification>();

    /// <param name="additionalAction">What happens after the OK.</param>
    /// <param name="noticIcon">A picture for this message and those after it.</param>
    public void DisplayErrorWindow(string log, Action? additionalAction = null, string? noticIcon = null)
    {
        failedWindow.IsShown = true;
        // It may hold what a player or the backend wrote.
        errorText.Value = Text.Plain(log);
        acceptErrorButton.Clicked.Set(() =>
        {
            failedWindow.IsShown = false;
            additionalAction?.Invoke();
        });
        if (noticIcon != null) this.noticIcon.Picture = noticIcon;
        SoundManager.instance?.PlaySound(TrackType.Custom1, "SFX/Main Menu/message");
    }

    protected override void OnCreated()
    {
        if (!Peer.Claim(this))
        {
            Object.Remove();
            return;
        }
        // The whole screen is the window: as long as it shows, nothing below it can be pressed.
        failedWindow = Screens.Current!.Show("front/message", this);
        failedWindow.IsShown = false;
    }
}
