using System.Net.Sockets;

namespace Tidehold.Engine.Net;

/// <summary>
/// Tells whether a game server is up. Its network library answers any packet from an unknown peer, before the game's own
/// code sees it.
/// </summary>
public static class UdpProbe
{
    static readonly TimeSpan Timeout = TimeSpan.FromMilliseconds(300);
    const int Tries = 3;

    public static async Task<bool> IsAnswered(string address)
    {
        var colon = address.LastIndexOf(':');
        if (colon < 0 || !ushort.TryParse(address.AsSpan(colon + 1), out var port)) return false;
        for (var i = 0; i < Tries; i++)
        {
            try
            {
                using var socket = new UdpClient();
                socket.Connect(address[..colon], port);
                await socket.SendAsync(new byte[1]);
                using var deadline = new CancellationTokenSource(Timeout);
                await socket.ReceiveAsync(deadline.Token);
                return true;
            }
            catch (Exception e) when (e is SocketException or OperationCanceledException)
            {
                // Packet loss, or nobody listens: try again.
            }
        }
        return false;
    }
}
