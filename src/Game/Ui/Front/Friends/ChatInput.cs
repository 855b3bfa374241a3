using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The field and the button with which a message is sent. A text that the backend refuses comes back into the field.</summary>
sealed class ChatInput : View
{
    readonly TextInput input = null!;
    (MessageChannel Channel, string? UserID) receiver;

    public bool IsFocused => input.IsFocused;

    /// <summary>Empties the field for another conversation.</summary>
    public void Address(MessageChannel channel, string? toUserID = null) => (receiver, input.Value) = ((channel, toUserID), "");

    public void Focus() => input.Screen!.Screens.Focused = input;

    protected override void OnBound() => input.Submitted.Add(_ => OnSendMessage());

    void OnSendMessage()
    {
        var (text, to, backend) = (input.Value, receiver, TideholdBackEndManager.instance!);
        if (string.IsNullOrWhiteSpace(text))
        {
            // Nothing more to say: the keys go back to the page.
            input.Screen!.Screens.Focused = null;
            return;
        }
        input.Value = "";
        Focus();
        backend.Run(backend.OnSendMessage(to.Channel, to.UserID, text, failCallback: reason =>
        {
            if (to == receiver) input.Value = input.Value == "" ? text : $"{text} {input.Value}";
            ErrorNotification.Tell(reason);
        }));
    }
}
