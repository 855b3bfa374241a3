using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui;

/// <summary>The game's one message window: a text that waits for its OK, or a question. A new one takes the place of the old one.</summary>
public sealed class ErrorNotification : Component
{
    readonly Text errorText = null!;
    readonly Button acceptErrorButton = null!, refuseButton = null!;
    readonly Image noticIcon = null!;

    Widget failedWindow = new();

    public static ErrorNotification? Instance => Peer.Current.Find<ErrorNotification>();

    public bool IsOpen => failedWindow.IsShown;

    /// <summary>A message whose OK only closes it. A peer without the window shows nothing.</summary>
    public static void Tell(string message) => Instance?.DisplayErrorWindow(message);

    /// <summary>Makes sure of something that a slip of the hand would spoil.</summary>
    /// <param name="yes">The button that does it, as "Leave".</param>
    /// <param name="no">The button that lets it be, as "Stay". So does Esc.</param>
    public static void Ask(string question, string yes, string no, Action onYes)
    {
        if (Instance is not { } window) return;
        window.DisplayErrorWindow(question, onYes);
        window.ShowButtons(yes, no);
    }

    /// <summary>What it asks no longer matters.</summary>
    public void WithdrawQuestion() => failedWindow.IsShown &= !refuseButton.IsShown;

    /// <param name="additionalAction">What happens after the OK.</param>
    /// <param name="noticIcon">A picture for this message and those after it.</param>
    public void DisplayErrorWindow(string log, Action? additionalAction = null, string? noticIcon = null)
    {
        // Hidden first, so that a new message comes up as one, and can't be closed unread with the old.
        failedWindow.IsShown = false;
        failedWindow.IsShown = true;
        ShowButtons("OK", no: null);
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
        refuseButton.Clicked.Add(() => failedWindow.IsShown = false);
    }

    /// <param name="no">Null where there is nothing to refuse.</param>
    void ShowButtons(string yes, string? no)
    {
        acceptErrorButton.Find<Text>("label")!.Value = yes;
        refuseButton.Find<Text>("label")!.Value = no ?? "";
        refuseButton.IsShown = no != null;
        acceptErrorButton.SecondKey = no == null ? Key.Escape : Key.None;
        // A question follows from what the player has just pressed.
        acceptErrorButton.Screen!.IsUnasked = no == null;
    }
}
