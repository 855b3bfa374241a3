using System.Net.WebSockets;

namespace Tidehold.Services;

/// <summary>One player's open chat connection. It costs no task and no buffer while nothing is said.</summary>
sealed class ChatConnection(WebSocket socket)
{
    const int LongestQueue = 256;

    readonly Queue<byte[]> waiting = new();
    bool sending;

    /// <summary>Returns at once. Somebody who takes in nothing is cut off: they read the messages again when they are back.</summary>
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

    /// <summary>Clients only listen here, so anything they say ends the connection, as does its end.</summary>
    public async Task Listen(CancellationToken stopping)
    {
        try
        {
            await socket.ReceiveAsync(Memory<byte>.Empty, stopping);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, stopping);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException)
        {
            // The other side is gone, or we are.
        }
    }

    public void Close() => socket.Abort();

    async Task SendWaiting()
    {
        try
        {
            while (Next() is { } package)
                await socket.SendAsync(package, WebSocketMessageType.Binary, endOfMessage: true, CancellationToken.None);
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
