using Tidehold.Engine.Widgets;

namespace Tidehold.Game.Ui.Front;

/// <summary>Asks for a new name, and once more before it is saved.</summary>
public sealed class ProfileNameWindow() : MenuWindow("front/profile-name")
{
    readonly TextInput inputUsername = null!;
    readonly Text limitedText = null!, newUsernameInConfirmOverlay = null!, notificationOverlay = null!;
    readonly Widget changeNameOverlay = null!, confirmOverlay = null!;

    /// <summary>Keeps what a name may hold: ASCII letters, digits, +, _ and -.</summary>
    public static string CleanInput(string str) => string.Concat(str.Where(static letter => char.IsAsciiLetterOrDigit(letter) || letter is '+' or '_' or '-'));

    public void OnOpen()
    {
        Open();
        inputUsername.Value = OwnPlayer.Profile.name ?? "";
        AskForName();
    }

    public void OnSaveNewUsername()
    {
        if (inputUsername.Value.Trim() is not { Length: > 0 } name) return;
        newUsernameInConfirmOverlay.Value = Text.Plain(name);
        (changeNameOverlay.IsShown, confirmOverlay.IsShown) = (false, true);
    }

    public void OnConfirmToChange() => Run(Backend.UpdateProfileName(inputUsername.Value.Trim(), Close, OnFailed));

    protected override void OnCreated()
    {
        base.OnCreated();
        inputUsername.Changed.Add(OnChangeText);
        inputUsername.Ended.Add(OnEndChangeText);
        OnChangeText("");
    }

    void AskForName()
    {
        (changeNameOverlay.IsShown, confirmOverlay.IsShown, notificationOverlay.IsShown) = (true, false, false);
        Screens.Current!.Focused = inputUsername;
    }

    void OnChangeText(string text) => limitedText.Value = $"{text.Trim().Length}/{inputUsername.MaxLength}";

    void OnEndChangeText(string text) => inputUsername.Value = CleanInput(text);

    void OnFailed(string reason)
    {
        if (!IsOpen)
        {
            ErrorNotification.Tell(reason);
            return;
        }
        AskForName();
        (notificationOverlay.Value, notificationOverlay.IsShown) = (Text.Plain($"This name cannot be used. Please try another. {reason}"), true);
    }
}
