/*
 * Sends and reads chat messages by HTTP request through the shared Service, and passes on what a
 * WebSocketConnector hears. Connect puts a new connector on a lasting scene object and gives it
 * the private handlers below. These log or parse what comes and then call the public callbacks,
 * which are looked up at each event and so may be set before or after Connect. Requests go to the
 * Service's host until Connect names another.
 */
using System.Text.Json;
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>Chat: messages are sent and read again by request, and heard over a connection that stays open.</summary>
public sealed class ChatService(Service apiService)
{
    string chatServerHostURL = apiService.apiHostURL;
    WebSocketConnector? webSocket;

    public Action<bool>? onConnectedCallback;
    public Action<string>? onLogCallback;
    public Action<MessagePackage>? onPkgReceivedCallback;

    public bool connected { get; private set; }

    public void SetOnConnected(Action<bool>? callback) => onConnectedCallback = callback;
    public void SetOnPackageReceived(Action<MessagePackage>? callback) => onPkgReceivedCallback = callback;

    /// <summary>Listens as the player who is logged in now, and no longer as whoever was before.</summary>
    public void Connect(string hostURL)
    {
        var peer = Peer.Current;
        peer.Log.Info("[ChatService::Connect] attempt connect to websocket");
        // PostMessage and RetriveMessagesBySeqNo use this host too from now on.
        chatServerHostURL = hostURL;
        // The earlier connector would otherwise go on delivering to the same callbacks, with the
        // earlier token.
        webSocket.Live()?.Object.Remove();
        // The field must be set by the time Create returns, since the next lines use it.
        peer.Scenes.Lasting.Create($"webSocketConnector-{hostURL}", made => webSocket = made.Add<WebSocketConnector>());
        webSocket!.SetConnectCallback(onConnected);
        webSocket.SetOnLogCallback(onLog);
        webSocket.SetOnPackageReceivedCallback(onPackageReceived);
        // The token is read once, here, and the connector repeats it at each reconnect. A new
        // log-in therefore needs a new Connect.
        webSocket.InvokeConnect(hostURL, TDHSession.GetSessionToken());
    }

    public IEnumerator<Wait> PostMessage(MessageChannel channel, string? recipient, string msg, Action<PostMessageResponse>? callback)
    {
        // There is no yield in this method, so the exception comes at the call itself and not when
        // the routine first runs.
        if (channel == MessageChannel.Private && string.IsNullOrEmpty(recipient))
            throw new ArgumentException("recipient is required, when use Private channel");
        return apiService.Post(chatServerHostURL, $"/api/v1/chat/send", new ChatPost(channel, recipient, msg), callback);
    }

    public IEnumerator<Wait> RetriveMessagesBySeqNo(
        MessageChannel channel, string key, int seqNo, int numberOfMessages, Action<RetrieveMessageResponse>? callback) => apiService.Get(
        chatServerHostURL, $"/api/v1/chat/retrieve?channel={(int)channel}&key={key}&seqNo={seqNo}&n={numberOfMessages}", callback);

    void onConnected(bool value)
    {
        connected = value;
        Peer.Current.Log.Info("[ChatService::onConnected] Websocket connected");
        onConnectedCallback?.Invoke(value);
    }

    void onLog(string text) => onLogCallback?.Invoke(text);

    void onPackageReceived(byte[] bytes)
    {
        var log = Peer.Current.Log;
        log.Debug($"[ChatService::onPackageReceived] Package Received : {bytes.Length} bytes");
        var package = new MessagePackage();
        try
        {
            package.FromByte(bytes);
        }
        catch (InvalidDataException e)
        {
            // A malformed package is logged and dropped, so that the ones queued behind it still
            // arrive.
            log.Outside("chat", e.Message);
            return;
        }
        log.Debug($"[ChatService::onPackageReceived] {package.DebugString()}");
        onPkgReceivedCallback?.Invoke(package);
    }

    public sealed class PostMessageResponse : BaseWSResponse
    {
        public int msgSeqNo;
        public string? msgKey;
    }

    public sealed class RetrieveMessageResponse : BaseWSResponse
    {
        public List<TDHChatMessage> messages { get; } = [];

        protected override void ReadData(JsonElement data)
        {
            // The list belongs to the reply and is refilled, so it holds the messages of the
            // latest data only.
            messages.Clear();
            messages.AddRange(Read<List<TDHChatMessage>>(data, "messages"));
        }
    }
}
