/*
 * Reads chat messages from an open web socket, one receive at a time, and decodes them into
 * packages. The buffer is shared by all receives, so calls to Next must not overlap.
 */
using System.Net.WebSockets;
using Tidehold.API;

namespace Tidehold.Services.Tests;

/// <summary>An open chat connection.</summary>
public sealed class TestChat(ClientWebSocket socket) : IDisposable
{
    readonly byte[] buffer = new byte[64 * 1024];

    public async Task<MessagePackage> Next()
    {
        var receiving = socket.ReceiveAsync(buffer, CancellationToken.None);
        // The receive has no timeout of its own, so the waiting is left to Patience.
        await Patience.Until(() => receiving.IsCompleted, "a message on the chat connection");
        var result = await receiving;
        Assert.Equal(WebSocketMessageType.Binary, result.MessageType);
        var package = new MessagePackage();
        package.FromByte(buffer.AsSpan(0, result.Count));
        return package;
    }

    public async Task<string?> NextText() => (await Next()).Message;

    /// <summary>
    /// Passes only if the next receive fails; a message that arrives instead fails the test.
    /// </summary>
    public Task<WebSocketException> Broken() => Assert.ThrowsAsync<WebSocketException>(Next);

    public void Dispose() => socket.Dispose();
}
