using System.Net.Sockets;

namespace Tidehold.Services;

/// <summary>
/// Tells whether a game server is there. Its network library answers a packet from a stranger with a packet that says so,
/// before any of the game's own code sees it.
/// </summary>
static class Knock
{
    static readonly TimeSpan patience = TimeSpan.FromMilliseconds(300);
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
                using var late = new CancellationTokenSource(patience);
                await socket.ReceiveAsync(late.Token);
                return true;
            }
            catch (Exception e) when (e is SocketException or OperationCanceledException)
            {
                // Lost on the way, or nobody there: the next try tells.
            }
        }
        return false;
    }
}
