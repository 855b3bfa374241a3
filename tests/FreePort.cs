using System.Net;
using System.Net.Sockets;

namespace Tidehold.Tests;

/// <summary>Ports for the tests' servers, below those that the system gives to clients: one of these could take it before the server does.</summary>
static class FreePort
{
    const int First = 20_000, Count = 12_000;

    /// <summary>Keeps test programs that run at the same time apart.</summary>
    const int PerProcess = 100;

    static int last = Environment.ProcessId * PerProcess;

    public static ushort Find()
    {
        while (true)
        {
            var port = First + (int)((uint)Interlocked.Increment(ref last) % Count);
            if (IsFree(port)) return (ushort)port;
        }
    }

    static bool IsFree(int port)
    {
        try
        {
            using var tcp = new TcpListener(IPAddress.Loopback, port);
            tcp.Start();
            using var udp = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
