/*
 * Simulates links between peers on a clock that moves only through Advance. Transports find each
 * other by port in a shared table, and Connect makes a pair of links, one for each side's list.
 * Sending queues a copy at the opposite link, stamped with its arrival time; that side's Receive
 * hands it over once the clock has got there. Nothing is locked, so peers that share a network
 * must take turns.
 */
using System.Buffers;

namespace Tidehold.Engine.Net;

/// <summary>
/// A network in memory, with a time of its own, for tests: packets are serialised as usual, and can be delayed,
/// dropped and resent, or cut off.
/// </summary>
public sealed class MemoryNetwork(int seed = 0)
{
    const double Timeout = 5;

    /// <summary>
    /// The same seed and the same order of sends lose the same packets.
    /// </summary>
    readonly Random random = new(seed);
    readonly Dictionary<ushort, MemoryTransport> servers = [];

    /// <summary>Seconds since the network was created.</summary>
    public double Now { get; private set; }

    /// <summary>The one-way latency in seconds.</summary>
    public double Delay { get; set; }

    /// <summary>How many of a hundred packets must be sent again.</summary>
    public int LossPercent { get; set; }

    /// <summary>Tampers with a peer's outgoing packets.</summary>
    public Func<ITransport, byte[], byte[]>? Tamper { get; set; }

    /// <summary>A new socket for one peer.</summary>
    public ITransport Plug() => new MemoryTransport(this);

    public void Advance(double seconds) => Now += seconds;

    /// <summary>Pulls the cable out of a peer: nothing comes or goes, and both sides time out.</summary>
    public void Cut(ITransport plug) => ((MemoryTransport)plug).Cut();

    sealed class MemoryTransport(MemoryNetwork network) : ITransport
    {
        readonly List<MemoryLink> links = [];
        ushort port;
        uint version;
        /// <summary>
        /// Kept for the next Receive, so that a failed attempt is reported through the listener and
        /// not from within Connect.
        /// </summary>
        string? failure;

        public bool Listen(ushort port, uint version)
        {
            if (!network.servers.TryAdd(port, this)) return false;
            (this.port, this.version) = (port, version);
            return true;
        }

        /// <summary>
        /// The address plays no part: the port alone picks the server.
        /// </summary>
        public void Connect(string address, ushort port, uint version)
        {
            if (!network.servers.TryGetValue(port, out var server)) failure = Network.NoAnswer;
            else if (server.version != version) failure = Network.OtherVersion;
            else
            {
                var (near, far) = (new MemoryLink(network, this), new MemoryLink(network, server));
                (near.Other, far.Other) = (far, near);
                links.Add(near);
                server.links.Add(far);
            }
        }

        public void Receive(ILinkListener listener)
        {
            if (failure is { } reason)
            {
                failure = null;
                listener.Closed(null, reason);
            }
            // Goes by index because a listener may connect or stop meanwhile, which changes the
            // list.
            for (var i = 0; i < links.Count; i++) links[i].Receive(listener);
            links.RemoveAll(static link => link.IsOver);
        }

        public void Flush() { }

        public void Stop()
        {
            foreach (var link in links) link.Close();
            links.Clear();
            // A client's port stays 0, so the comparison keeps it from removing a server that
            // isn't its own.
            if (network.servers.GetValueOrDefault(port) == this) network.servers.Remove(port);
        }

        public void Cut()
        {
            foreach (var link in links) link.Cut();
        }
    }

    sealed class MemoryLink(MemoryNetwork network, MemoryTransport plug) : Link
    {
        readonly MemoryTransport plug = plug;
        readonly Queue<Packet> arriving = new();
        readonly double born = network.Now;
        double lastArrival;
        /// <summary>
        /// Infinity means not cut: no time reaches it, and Silence comes out as 0.
        /// </summary>
        double cutSince = double.PositiveInfinity;
        string? closeReason;
        bool isOpen;
        bool isClosed;

        public MemoryLink Other { get; set; } = null!;
        public bool IsOver { get; private set; }
        public override double RoundTrip => network.Delay * 2;
        public override double Silence => Math.Max(0, network.Now - cutSince);

        public override void Send(ReadOnlySpan<byte> data)
        {
            if (network.Tamper != null) data = network.Tamper(plug, data.ToArray());
            // A rented array can be longer than asked for, so the length travels with it.
            var copy = ArrayPool<byte>.Shared.Rent(data.Length);
            data.CopyTo(copy);
            Other.Arrive(copy, data.Length);
        }

        public override void Close(string? reason = null)
        {
            if (isClosed) return;
            // This side's listener hears nothing of its own close. The other side first gets what
            // was sent before, as the closing packet queues behind it.
            isClosed = IsOver = true;
            Other.closeReason = reason;
            Other.Arrive(null, 0);
        }

        public void Cut() => cutSince = Other.cutSince = network.Now;

        public void Receive(ILinkListener listener)
        {
            if (!isOpen && !isClosed && network.Now >= born + network.Delay)
            {
                isOpen = true;
                listener.Opened(this);
            }
            // IsOver is checked each time, since the listener may close the link while handling a
            // packet.
            while (!IsOver && isOpen && arriving.TryPeek(out var packet) && packet.At <= network.Now)
            {
                arriving.Dequeue();
                if (packet.Data == null)
                {
                    End(listener, closeReason ?? Network.ClosedByOther);
                    return;
                }
                listener.Received(this, new ArraySegment<byte>(packet.Data, 0, packet.Length));
                ArrayPool<byte>.Shared.Return(packet.Data);
            }
            // Comes after the queue, so packets sent before the cut still arrive. A cut at 10 ends
            // the link at 15.
            if (!IsOver && network.Now >= cutSince + Timeout) End(listener, "it went silent");
        }

        void Arrive(byte[]? data, int length)
        {
            if (network.Now >= cutSince) return;
            // Each loss adds a round trip and 0.02 s: with a delay of 0.05, a packet lost once
            // arrives after 0.17 s instead of 0.05.
            var at = network.Now + network.Delay;
            while (network.LossPercent > 0 && network.random.Next(100) < network.LossPercent) at += network.Delay * 2 + 0.02;
            // Later packets wait for those before them.
            lastArrival = Math.Max(at, lastArrival);
            arriving.Enqueue(new Packet(lastArrival, data, length));
        }

        void End(ILinkListener listener, string reason)
        {
            // Set before the listener is told, so that a Close from its handler does nothing.
            isClosed = IsOver = true;
            listener.Closed(this, reason);
        }
    }

    /// <summary>
    /// Null data marks the close of the link.
    /// </summary>
    readonly record struct Packet(double At, byte[]? Data, int Length);
}
