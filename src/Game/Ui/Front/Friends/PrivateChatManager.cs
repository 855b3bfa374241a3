/*
 * Holds one private conversation at a time and tells of messages from elsewhere. OnOpenPrivateChat
 * sets the friend and starts a load, which fetches his presence and the latest messages; a chat
 * connection that comes while the window is open starts it again. Fetched and pushed messages both
 * go through Add, which merges them by number and redraws the list. A pushed message that doesn't
 * belong to the open conversation goes to Announce instead, once its sender's name is fetched.
 */
using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A conversation with one friend, in the friends' panel. What other friends write meanwhile shows as a notice.</summary>
public sealed class PrivateChatManager() : MenuWindow("front/private-chat")
{
    const int OldMessages = 10, LongestNotice = 130;

    readonly LatestLoad load = new();

    /// <summary>By number, since one that is pushed may also be among those that are fetched.</summary>
    readonly SortedList<int, TDHChatMessage> messages = [];

    readonly PlayerProfilePortraitManager friend = null!;
    readonly PresenceView playerStatus = null!;
    readonly Rows<MsgInPrivateChatManager, TDHChatMessage> msgContent = null!;
    readonly ScrollView list = null!;
    readonly ChatInput inputMsg = null!;
    readonly ListNote note = null!;
    string playerUserID = "";
    double soundAgainAt;

    public void OnOpenPrivateChat(TDHUserProfile profile)
    {
        // The conversation before is closed first, so that its load stops before playerUserID
        // names somebody else.
        Close();
        Open();
        playerUserID = profile.userID ?? "";
        friend.Show(profile);
        playerStatus.Show(null);
        inputMsg.Address(MessageChannel.Private, playerUserID);
        inputMsg.Focus();
        messages.Clear();
        msgContent.Clear();
        note.ShowLoading();
        OnFetchMessage();
    }

    public void OnExitPrivateChat()
    {
        Close();
        Scene.Find<MainMenuFriendOverlayManager>()!.DisplayFriend();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(Backend.onReceivedMsgCallback, OnReceivedMessage);
        Listen(Backend.onChatConnected, () =>
        {
            if (IsOpen) OnFetchMessage();
        });
    }

    protected override void OnClosed() => load.Stop();

    protected override void OnDestroyed() => OnClosed();

    void OnFetchMessage() => load.Start(
        PresenceView.Fetch(playerUserID, playerStatus.Show),
        Backend.OnFetchMessage(MessageChannel.Private, ConversationKeys.Private(OwnPlayer.ID, playerUserID), Add, OldMessages, seqNo: 0, note.ShowFailure));

    void OnReceivedMessage(MessagePackage package)
    {
        if (package is not { Channel: MessageChannel.Private, Sender: { } sender }) return;
        // Both ends must be the player or this friend. A third person's message to the player
        // fails on its sender and becomes a notice; the player's own message to a third person
        // fails on its receiver and shows nowhere.
        if (IsOpen && IsEither(sender) && IsEither(package.Receiver)) Add([package]);
        else if (!OwnPlayer.Is(sender) && !MissedNews.IsAway)
            Run(Backend.GetProfileOf(sender, profile => Announce(profile.name, (package.Message ?? "").ReplaceLineEndings(" "))));

        bool IsEither(string? userID) => OwnPlayer.Is(userID) || userID == playerUserID;
    }

    void Announce(string? name, string text)
    {
        // The answer to an invitation names its sender itself.
        var line = text.StartsWith($"{name} ", StringComparison.Ordinal) ? text : $"{name}: {text}";
        // A line of 130 characters stays whole; one of 131 is cut to 130, loses blanks at its end
        // and gets the ellipsis.
        FloatingNotice.Show(line.Length <= LongestNotice ? line : $"{line[..LongestNotice].TrimEnd()}…", FloatingNotice.SecondsForASentence);
        // One sound for all that come close together.
        if (Peer.Clock.Now >= soundAgainAt) UiSound.Play(ConstantParameter.SFX_Chat);
        // Silent notices move the time on too, so a steady stream stays quiet until a pause of
        // that length.
        soundAgainAt = Peer.Clock.Now + FloatingNotice.SecondsForASentence;
    }

    void Add(List<TDHChatMessage> arrived)
    {
        // The indexer replaces a message whose number is there already, where Add would throw.
        foreach (var message in arrived) messages[message.MessageNumber] = message;
        msgContent.Show(messages.Values);
        note.Show(messages.Count == 0 ? ListNote.NoMessages : null);
        list.Position = Vector2.Zero;
    }
}
