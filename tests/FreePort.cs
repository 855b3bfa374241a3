using System.Net;
using System.Net.Sockets;

namespace Tidehold.Tests;

static class FreePort
{
    public static ushort Find()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return (ushort)((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
