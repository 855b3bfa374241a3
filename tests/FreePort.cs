using System.Net;
using System.Net.Sockets;

namespace Tidehold.Tests;

/// <summary>Ports for the tests' servers, below those that the system gives to clients: one of these could take it before the server does.</summary>
static class FreePort
{
    const int First = 20_000, Count = 12_000;

    /// <summary>Each test program has a block to itself: two that run at the same time would find the same port free.</summary>
    const int PerProcess = 400;

    /// <summary>The lock is held until the process ends, however it ends.</summary>
    static readonly (int First, FileStream Lock) block = LockFirstFree();

    static int found;

    public static ushort Find()
    {
        while (true)
        {
            var port = block.First + (int)((uint)Interlocked.Increment(ref found) % PerProcess);
            if (IsFree(port)) return (ushort)port;
        }
    }

    static (int First, FileStream Lock) LockFirstFree()
    {
        for (var first = First; first < First + Count; first += PerProcess)
        {
            try
            {
                var file = Path.Combine(Path.GetTempPath(), $"tidehold-ports-{first}.lock");
                return (first, new FileStream(file, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Another test program has it.
            }
        }
        throw new InvalidOperationException("Too many test programs run at the same time.");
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
