/*
 * Keeps one WebSocketClient at a time and replaces it whenever its connection ends. InvokeConnect
 * starts StayConnected, which runs ConnectWebSocket again and again with a pause between the
 * tries, until the server refuses the token. The client receives in the background into a queue,
 * which Update empties on the peer's side and hands to the package callback. An outgoing package
 * waits in a field until a socket is open.
 */
using Tidehold.Model;

namespace Tidehold.API;

/// <summary>
/// Keeps the chat connection open: when it breaks, it reconnects with exponential backoff. Messages are dispatched
/// frame by frame.
/// </summary>
public sealed class WebSocketConnector : Component, IUpdated
{
    const float ShortestPause = 1, LongestPause = 30;

    WebSocketClient? webSocket;
    string hostAddress = "", sessionToken = "";
    /// <summary>
    /// Holds one package at most: a newer one takes the place of one that still waits. Null when
    /// nothing is to be sent.
    /// </summary>
    byte[]? packageToSend;

    /// <summary>There has been a connection.</summary>
    public bool webSocketReady { get; private set; }

    Action<string>? OnLog { get; set; }
    Action<byte[]>? OnPackageReceived { get; set; }
    Action<bool>? OnConnected { get; set; }

    public void SetOnLogCallback(Action<string>? callback) => OnLog = callback;
    public void SetOnPackageReceivedCallback(Action<byte[]>? callback) => OnPackageReceived = callback;
    public void SetConnectCallback(Action<bool>? callback) => OnConnected = callback;

    /// <summary>Opens the connection in the next frame, and whenever it is lost.</summary>
    public void InvokeConnect(string hostAddress, string sessionToken)
    {
        (this.hostAddress, this.sessionToken) = (hostAddress, sessionToken);
        Run(StayConnected());
    }

    public void InvokeConnect(string targetIP, int targetPort, string sessionToken) => InvokeConnect($"{targetIP}:{targetPort}", sessionToken);

    /// <summary>Sends a message in the next frame, or when the connection is there.</summary>
    public void SentPackageToServer(byte[] package)
    {
        packageToSend = package;
        // If no socket is open by then, the package stays in the field and ConnectWebSocket sends
        // it after connecting.
        After(0, SendWebSocketPackage);
    }

    public void Update()
    {
        while (webSocket?.Take() is { } package)
        {
            Peer.Log.Debug($"[WebSocketConnector] Message received from WS! {package.Length} bytes");
            OnPackageReceived?.Invoke(package);
        }
    }

    protected override void OnDestroyed() => webSocket?.Dispose();

    IEnumerator<Wait> StayConnected()
    {
        yield return Wait.NextFrame;
        // Before jitter the pauses run 1, 2, 4, 8, 16, 30, 30 seconds. The jitter factor lies
        // between 0.5 and 1.5, so a pause of 30 becomes 15 to 45.
        for (var pause = ShortestPause; ; pause = Math.Min(pause * 2, LongestPause))
        {
            var start = Peer.Clock.Now;
            yield return Wait.For(ConnectWebSocket());
            // The same token would only be refused again. A new one comes through InvokeConnect.
            if (webSocket!.IsRefused) yield break;
            // Opening is cut off after 15 seconds, so a try that took over 30 did have a
            // connection. The backoff then starts afresh at 1 second.
            if (Peer.Clock.Now - start > LongestPause) pause = ShortestPause;
            // Jitter, so that clients don't all reconnect at once.
            yield return Wait.Seconds(pause * (0.5f + Peer.Random.NextSingle()));
        }
    }

    /// <summary>One connection, from its opening to its end.</summary>
    IEnumerator<Wait> ConnectWebSocket()
    {
        var url = $"{SocketAddress(hostAddress)}/api/v1/chat/ws";
        Peer.Log.Info($"[WebSocketConnector] webSocketURL: {url}");
        // The old client is disposed only now, because StayConnected still asks it for IsRefused
        // after its connection has ended.
        webSocket?.Dispose();
        webSocket = new WebSocketClient(url, new Dictionary<string, string> { [WireHeaders.SessionToken] = sessionToken });

        var step = webSocket.Connect();
        yield return Wait.For(step);
        if (step.IsCompletedSuccessfully)
        {
            webSocketReady = true;
            Report("Connection open!");
            OnConnected?.Invoke(true);
            SendWebSocketPackage();
            // Reusing the variable lets the error report below cover both a failed opening and a
            // broken connection.
            step = webSocket.Receive();
            yield return Wait.For(step);
        }
        if (step.Exception != null) Report($"Error! {step.Exception.GetBaseException().Message}");
        Report("Connection closed!");
        // Hands over what arrived just before the end; the next try replaces the client together
        // with its queue.
        Update();
    }

    void SendWebSocketPackage()
    {
        if (packageToSend == null || webSocket is not { IsOpen: true }) return;
        _ = webSocket.Send(packageToSend);
        packageToSend = null;
    }

    void Report(string text)
    {
        Peer.Log.Info($"[WebSocketConnector] {text}");
        OnLog?.Invoke(text);
    }

    static string SocketAddress(string host) =>
        host.StartsWith("http://") ? host.Replace("http://", "ws://")
        : host.StartsWith("https://") ? host.Replace("https://", "wss://")
        : $"ws://{host}";
}
