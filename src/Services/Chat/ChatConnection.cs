using System.Net.WebSockets;

namespace Tidehold.Services;

/// <summary>One player's chat connection. It costs no task and no buffer while it is idle.</summary>
sealed class ChatConnection(string sessionToken)
{
    const int LongestQueue = 256;

    readonly Queue<byte[]> waiting = new();
    WebSocket? socket;
    bool isClosed;
    // What comes before the socket waits for it.
    bool sending = true;

    public bool IsOf(string token) => token == sessionToken;

    /// <summary>Doesn't block. A client that stops reading is disconnected; it fetches the messages when it reconnects.</summary>
    public void Send(byte[] package)
    {
        lock (waiting)
        {
            if (waiting.Count == LongestQueue)
            {
                Close();
                return;
            }
            waiting.Enqueue(package);
            if (sending) return;
            sending = true;
        }
        ThreadPool.UnsafeQueueUserWorkItem(connection => _ = connection.SendWaiting(), this, preferLocal: false);
    }

    /// <summary>Returns when the connection closes. Clients only receive, so any message from one closes it too.</summary>
    public async Task Listen(WebSocket socket, CancellationToken stopping)
    {
        lock (waiting)
        {
            if (isClosed) return;
            this.socket = socket;
        }
        _ = SendWaiting();
        try
        {
            await socket.ReceiveAsync(Memory<byte>.Empty, stopping);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, stopping);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // The client disconnected, or the backend is stopping.
        }
    }

    public void Close()
    {
        lock (waiting)
        {
            isClosed = true;
            socket?.Abort();
        }
    }

    async Task SendWaiting()
    {
        try
        {
            while (Next() is { } package)
                await socket!.SendAsync(package, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or ObjectDisposedException)
        {
            Close();
        }
    }

    byte[]? Next()
    {
        lock (waiting)
        {
            if (waiting.TryDequeue(out var package)) return package;
            sending = false;
            return null;
        }
    }
}
