/*
 * Opens the chat connection and sorts what arrives on it by channel. Lobby and Private messages
 * are handed to the listeners of onReceivedMsgCallback, while a System message is a party command
 * that HandlerOf turns into a routine to run. Sending and fetching messages are requests of their
 * own, whose routines are returned to the caller.
 */
using Tidehold.API;
using Tidehold.Model;

namespace Tidehold.Game.Backend;

/// <summary>The chat connection: what players write goes to the screens, what the backend pushes to the party.</summary>
public sealed partial class TideholdBackEndManager
{
    /// <summary>A Lobby or Private message has come.</summary>
    public Callbacks<MessagePackage> onReceivedMsgCallback { get; } = new();

    /// <summary>Also after a reconnect. What was written meanwhile isn't pushed.</summary>
    public Callbacks onChatConnected { get; } = new();

    public void ConnectToChatService()
    {
        // Both handlers are set before Connect, so that neither the first result nor an early
        // package can arrive without one.
        chatService.SetOnConnected(isConnected =>
        {
            Peer.Log.Info(isConnected ? "Chat success connected" : "Chat fail connected");
            // A failed connection is only logged; listeners hear of successful ones alone.
            if (isConnected) onChatConnected.Invoke();
        });
        chatService.SetOnPackageReceived(OnMessageRecievedCallback);
        chatService.Connect(chatUrl);
    }

    public void OnMessageRecievedCallback(MessagePackage package)
    {
        Peer.Log.Debug($"[WebSocket] :: Recieved Package {package.Channel}");
        // A null System message becomes "", which splits into one empty field and matches no
        // command, so nothing runs. A Join for a party other than CurrentPoolingID is dropped too,
        // but an Invite is matched before that check, because it concerns a party that the player
        // isn't in yet. Packages of other channels are ignored.
        if (package.Channel is MessageChannel.Lobby or MessageChannel.Private) onReceivedMsgCallback.Invoke(package);
        else if (package.Channel == MessageChannel.System && HandlerOf(package.Message ?? "") is { } handler) Run(handler);
    }

    /// <summary>
    /// Doesn't raise onReceivedMsgCallback for the player's own message. The success callback takes
    /// no arguments: the key and sequence number in the reply go only to the log.
    /// </summary>
    public IEnumerator<Wait> OnSendMessage(MessageChannel channel, string? toUserID, string msg, Action? successCallback = null, Action<string>? failCallback = null) =>
        chatService.PostMessage(channel, toUserID, msg, Route<ChatService.PostMessageResponse>(
            reply =>
            {
                Peer.Log.Debug($"post message complete! - msgKey: {reply.msgKey} seqNo: {reply.msgSeqNo}");
                successCallback?.Invoke();
            },
            reason =>
            {
                Peer.Log.Warning($"sending message got an error: {reason}");
                // The caller gets the same reason that was logged; without a callback the log is
                // the only trace of the failure here.
                failCallback?.Invoke(reason);
            }));

    public IEnumerator<Wait> OnFetchMessage(
        MessageChannel channel, string msgKey, Action<List<TDHChatMessage>> callback, int numberOfMessages, int seqNo, Action<string>? failCallback = null) =>
        chatService.RetriveMessagesBySeqNo(
            channel, msgKey, seqNo, numberOfMessages, Route<ChatService.RetrieveMessageResponse>(reply => callback(reply.messages), failCallback));

    /// <summary>Null for an unknown command, one with too few fields, and one about another party.</summary>
    IEnumerator<Wait>? HandlerOf(string command) => command.Split(PartyCommands.Separator) switch
    {
        [PartyCommands.Invite, _, ..] => GetInvitationData(command),
        [_, var poolID, ..] when poolID == "" || poolID != CurrentPoolingID => null,
        [PartyCommands.Join, var poolID, var userID, ..] => OnOtherUserJoinedParty(poolID, userID),
        [PartyCommands.Leave, _, var userID, ..] => OnOtherUserLeavedParty(userID),
        [PartyCommands.Kicked, _, var userID, ..] => OnUserKickedByLeader(userID),
        [PartyCommands.LeaderChanged, _, var userID, ..] => OnUserChangeLeader(userID),
        _ => null,
    };
}
