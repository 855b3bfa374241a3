/*
 * Keeps the recent messages of the current party and the names of their senders, and redraws the
 * lines when either changes. Update compares the backend's pool id with the one remembered here
 * and clears everything when they differ. Names come from the lobby's slots if possible, otherwise
 * from a fetched profile. The lobby page must exist before this component is created, as OnCreated
 * already calls Update.
 */
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>The party's chat, over the lobby. It listens behind other pages too, and starts empty with each party.</summary>
public sealed class ChatInLobbyManager : Component, IUpdated
{
    const int MostLines = 100;

    readonly List<MessagePackage> messages = [];
    readonly Dictionary<string, string> names = [];
    readonly Rows<MsgInChatLobbyManager, (string Name, string Message)> chatContent = null!;
    readonly ChatInput input = null!;
    readonly Widget startTyping = null!, stopTyping = null!;
    Widget panel = new();
    string? poolID;

    static TideholdBackEndManager Backend => TideholdBackEndManager.instance!;

    public void Update()
    {
        panel.IsShown = BtnControllerLobby.instance!.IsOpen;
        (startTyping.IsShown, stopTyping.IsShown) = (!input.IsFocused, input.IsFocused);
        if (poolID == Backend.CurrentPoolingID) return;
        poolID = Backend.CurrentPoolingID;
        messages.Clear();
        names.Clear();
        input.Address(MessageChannel.Lobby);
        ShowLines();
    }

    protected override void OnCreated()
    {
        panel = Screens.Current!.Show("front/lobby-chat", this);
        Listen(Backend.onReceivedMsgCallback, onReceivedMsg);
        Update();
    }

    void OnStartTyping() => input.Focus();

    void OnStopTyping() => Screens.Current!.Focused = null;

    void onReceivedMsg(MessagePackage package)
    {
        // Catches a change of party that this component hasn't noticed yet. Without it, the new
        // party's first message would be dropped for its unfamiliar pool id.
        Update();
        if (package.Channel != MessageChannel.Lobby || package.LobbyID != poolID) return;
        // At 100 lines the oldest goes before the new one is added.
        if (messages.Count == MostLines) messages.RemoveAt(0);
        messages.Add(package);
        var sender = package.Sender ?? "";
        // A name in the slots replaces the remembered one, so a renamed member's older lines
        // change too. The remembered name still serves after a sender has left.
        if (BtnControllerLobby.instance!.ProfileOf(sender)?.name is { } name) names[sender] = name;
        else if (!names.ContainsKey(sender)) Run(FetchName(sender));
        ShowLines();
    }

    /// <summary>For a member who writes before the lobby has his profile.</summary>
    IEnumerator<Wait> FetchName(string userID) => Backend.GetProfileOf(userID, profile =>
    {
        names[userID] = profile.name ?? "";
        ShowLines();
    });

    /// <summary>
    /// The dots stand for a name that is still being fetched.
    /// </summary>
    void ShowLines() => chatContent.Show(messages.Select(message => (names.GetValueOrDefault(message.Sender ?? "", "…"), message.Message ?? "")));

    sealed class MsgInChatLobbyManager : Row<(string Name, string Message)>
    {
        readonly Text msg = null!;

        /// <summary>
        /// Line breaks become spaces, so a message can't start what looks like another member's
        /// line.
        /// </summary>
        protected override void Show((string Name, string Message) line) =>
            msg.Value = $"<color=#D7AC5D>{Text.Plain(line.Name)}:</color> {Text.Plain(line.Message.ReplaceLineEndings(" "))}";
    }
}
