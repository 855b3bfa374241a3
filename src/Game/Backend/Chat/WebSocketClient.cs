using System.Collections.Concurrent;
using System.Net;
using System.Net.WebSockets;

namespace Tidehold.API;

/// <summary>One connection to a server. It receives on its own; its owner takes what has come whenever it suits.</summary>
sealed class WebSocketClient : IDisposable
{
    static readonly TimeSpan keepAlive = TimeSpan.FromSeconds(15);

    readonly Uri url;
    readonly ClientWebSocket socket = new();
    readonly ConcurrentQueue<byte[]> received = [];

    public WebSocketClient(string url, IReadOnlyDictionary<string, string> headers)
    {
        this.url = new Uri(url);
        if (this.url.Scheme is not ("ws" or "wss")) throw new ArgumentException($"Unsupported protocol: {this.url.Scheme}");
        foreach (var (name, value) in headers) socket.Options.SetRequestHeader(name, value);
        socket.Options.CollectHttpResponseDetails = true;
        // The keep-alive timeout detects a dead connection.
        (socket.Options.KeepAliveInterval, socket.Options.KeepAliveTimeout) = (keepAlive, keepAlive);
    }

    public bool IsOpen => socket.State == WebSocketState.Open;

    /// <summary>The server rejected our token.</summary>
    public bool IsRefused => socket.HttpStatusCode == HttpStatusCode.Unauthorized;

    /// <summary>A line that breaks meanwhile would never end it: the keep-alive begins only afterwards.</summary>
    public async Task Connect()
    {
        using var deadline = new CancellationTokenSource(keepAlive);
        await socket.ConnectAsync(url, deadline.Token).ConfigureAwait(false);
    }

    /// <summary>Until the connection ends.</summary>
    public async Task Receive()
    {
        var buffer = new byte[4096];
        var message = new MemoryStream();
        while (true)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(), CancellationToken.None).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close) return;
            message.Write(buffer, 0, part.Count);
            if (!part.EndOfMessage) continue;
            received.Enqueue(message.ToArray());
            message.SetLength(0);
        }
    }

    /// <summary>The next message in the order of arrival.</summary>
    public byte[]? Take() => received.TryDequeue(out var message) ? message : null;

    public Task Send(byte[] message) => socket.SendAsync(message, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);

    public void Dispose() => socket.Dispose();
}
