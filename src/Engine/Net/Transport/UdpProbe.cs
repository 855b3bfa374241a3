using System.Net.Sockets;

namespace Tidehold.Engine.Net;

/// <summary>
/// Tells whether a game server is up. Its network library answers any packet from an unknown peer, before the game's own
/// code sees it.
/// </summary>
public static class UdpProbe
{
    /// <summary>Until the next packet is sent, as one may be lost. On a busy machine the answer to the first may come only then.</summary>
    static readonly TimeSpan pause = TimeSpan.FromMilliseconds(300);

    const int Tries = 5;

    public static async Task<bool> IsAnswered(string address)
    {
        var colon = address.LastIndexOf(':');
        if (colon < 0 || !ushort.TryParse(address.AsSpan(colon + 1), out var port)) return false;
        using var socket = new UdpClient();
        for (var i = 0; i < Tries; i++)
        {
            try
            {
                if (!socket.Client.Connected) socket.Connect(address[..colon], port);
                await socket.SendAsync(new byte[1]);
                using var deadline = new CancellationTokenSource(pause);
                await socket.ReceiveAsync(deadline.Token);
                return true;
            }
            catch (Exception e) when (e is SocketException or OperationCanceledException)
            {
                // Nobody listens, or no answer yet.
            }
        }
        return false;
    }
}
