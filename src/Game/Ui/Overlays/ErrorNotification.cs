using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The game's one message window: a text that waits for its OK. A new message takes the place of the old one.</summary>
public sealed class ErrorNotification : Component
{
    readonly Text errorText = null!;
    readonly Button acceptErrorButton = null!;
    readonly Image noticIcon = null!;

    Widget failedWindow = new();

    public static ErrorNotification? Instance => Peer.Current.Find<ErrorNotification>();

    /// <summary>A message whose OK only closes it. A peer without the window shows nothing.</summary>
    public static void Tell(string message) => Instance?.DisplayErrorWindow(message);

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
        UiSound.Play(ConstantParameter.SFX_Message);
    }

    protected override void OnCreated()
    {
        if (!Peer.Claim(this))
        {
            Object.Remove();
            return;
        }
        // The whole screen is the window: as long as it shows, nothing below it can be pressed.
        failedWindow = Screens.Current!.Prepare("front/message", this);
    }
}
