using System.Net.WebSockets;
using Tidehold.API;

namespace Tidehold.Services.Tests;

/// <summary>An open chat connection.</summary>
public sealed class TestChat(ClientWebSocket socket) : IDisposable
{
    readonly byte[] buffer = new byte[64 * 1024];

    public async Task<MessagePackage> Next()
    {
        var result = await socket.ReceiveAsync(buffer, CancellationToken.None).WaitAsync(Patience.Longest);
        Assert.Equal(WebSocketMessageType.Binary, result.MessageType);
        var package = new MessagePackage();
        package.FromByte(buffer.AsSpan(0, result.Count));
        return package;
    }

    public async Task<string?> NextText() => (await Next()).Message;

    public Task<WebSocketException> Broken() =>
        Assert.ThrowsAsync<WebSocketException>(() => socket.ReceiveAsync(buffer, CancellationToken.None).WaitAsync(Patience.Longest));

    public void Dispose() => socket.Dispose();
}
