using System.Net;
using System.Net.Sockets;

namespace Tidehold.Trial;

/// <summary>Ports for the servers of a test or a tool, below those that the system gives to clients: one of these could take it before the server does.</summary>
public static class FreePort
{
    static readonly Block block = Block.LockFirstFree();

    public static ushort Find() => block.FindFree();

    /// <summary>Each program has one to itself: two that run at the same time would find the same port free.</summary>
    sealed class Block
    {
        const int First = 20_000, Count = 12_000, Size = 400;

        readonly int first;
        // Held until the process ends, however it ends.
        readonly FileStream file;
        int found;

        Block(int first)
        {
            this.first = first;
            file = new FileStream(Path.Combine(Path.GetTempPath(), $"tidehold-ports-{first}.lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        }

        public static Block LockFirstFree()
        {
            for (var first = First; first < First + Count; first += Size)
            {
                try
                {
                    return new Block(first);
                }
                catch (Exception e) when (e is IOException or UnauthorizedAccessException)
                {
                    // Another program has it.
                }
            }
            throw new InvalidOperationException("Too many tests run at the same time.");
        }

        public ushort FindFree()
        {
            while (true)
            {
                var port = first + (int)((uint)Interlocked.Increment(ref found) % Size);
                if (IsFree(port)) return (ushort)port;
            }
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
