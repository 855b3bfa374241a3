using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The game's one message window: a text that waits for its OK, or a question. A new one takes the place of the old one.</summary>
public sealed class ErrorNotification : Component
{
    readonly Text errorText = null!;
    readonly Button acceptErrorButton = null!, confirmButton = null!;
    readonly Image noticIcon = null!;

    Widget failedWindow = new();

    public static ErrorNotification? Instance => Peer.Current.Find<ErrorNotification>();

    public bool IsOpen => failedWindow.IsShown;

    /// <summary>A message whose OK only closes it. A peer without the window shows nothing.</summary>
    public static void Tell(string message) => Instance?.DisplayErrorWindow(message);

    /// <summary>Makes sure of something that a slip of the hand would spoil.</summary>
    /// <param name="yes">The button that does it, as "Leave". No key presses it.</param>
    /// <param name="no">The button that lets it be, as "Stay". Enter and Esc press it too.</param>
    public static void Ask(string question, string yes, string no, Action onYes)
    {
        if (Instance is not { } window) return;
        window.DisplayErrorWindow(question);
        window.ShowButtons(no, yes);
        window.confirmButton.Clicked.Set(() =>
        {
            window.failedWindow.IsShown = false;
            onYes();
        });
    }

    /// <summary>What it asks no longer matters.</summary>
    public void WithdrawQuestion() => failedWindow.IsShown &= !confirmButton.IsShown;

    /// <param name="additionalAction">What happens after the OK.</param>
    /// <param name="noticIcon">A picture for this message and those after it.</param>
    public void DisplayErrorWindow(string log, Action? additionalAction = null, string? noticIcon = null)
    {
        // Hidden first, so that a new message comes up as one, and can't be closed unread with the old.
        failedWindow.IsShown = false;
        failedWindow.IsShown = true;
        ShowButtons("OK", confirm: null);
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

    /// <param name="close">On the button that only closes the window.</param>
    /// <param name="confirm">Null where nothing is asked.</param>
    void ShowButtons(string close, string? confirm)
    {
        acceptErrorButton.Find<Text>("label")!.Value = close;
        confirmButton.Find<Text>("label")!.Value = confirm ?? "";
        confirmButton.IsShown = confirm != null;
        // A question follows from what the player has just pressed.
        acceptErrorButton.Screen!.IsUnasked = confirm == null;
    }
}
