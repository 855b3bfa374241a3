using Tidehold.API;
using Tidehold.Engine.Widgets;
using Tidehold.Game.Backend;
using Tidehold.Model;

namespace Tidehold.Game.Ui.Front;

/// <summary>A conversation with one friend, in the friends' panel.</summary>
public sealed class PrivateChatManager() : MenuWindow("front/private-chat")
{
    const int OldMessages = 10;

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

    /// <summary>The same for both players.</summary>
    public static string ConversationKey(string oneID, string otherID) =>
        $"private-{string.Join('-', new[] { oneID.ToLowerInvariant(), otherID.ToLowerInvariant() }.Order(StringComparer.Ordinal))}";

    public void OnOpenPrivateChat(TDHUserProfile profile)
    {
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
        Backend.onReceivedMsgCallback.Add(OnReceivedMessage);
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
        Listen(Backend.onChatConnected, () =>
        {
            if (IsOpen) OnFetchMessage();
        });
    }

    protected override void OnClosed()
    {
        load.Stop();
        TideholdBackEndManager.instance?.onReceivedMsgCallback.Remove(OnReceivedMessage);
    }

    protected override void OnDestroyed() => OnClosed();

    void OnFetchMessage() => load.Start(
        PresenceView.Fetch(playerUserID, playerStatus.Show),
        Backend.OnFetchMessage(MessageChannel.Private, ConversationKey(OwnPlayer.ID, playerUserID), Add, OldMessages, seqNo: 0, note.ShowFailure));

    void OnReceivedMessage(MessagePackage package)
    {
        if (package.Channel == MessageChannel.Private && IsEither(package.Sender) && IsEither(package.Receiver)) Add([package]);

        bool IsEither(string? userID) => OwnPlayer.Is(userID) || userID == playerUserID;
    }

    void Add(List<TDHChatMessage> arrived)
    {
        foreach (var message in arrived) messages[message.MessageNumber] = message;
        msgContent.Show(messages.Values);
        note.Show(messages.Count == 0 ? "No messages. Calm water." : null);
        list.Position = Vector2.Zero;
    }
}
