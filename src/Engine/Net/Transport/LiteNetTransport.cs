using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;
using System.Text;
using LiteNetLib;

namespace Tidehold.Engine.Net;

/// <summary>Reliable links over UDP.</summary>
public sealed class LiteNetTransport : ITransport, ILiteNetEventListener
{
    // A frame with many objects takes many packets at once; the pool must hold them all, or each costs an allocation.
    const int PooledPackets = 8192;

    // The library's limit for both directions; a fragment holds about 1 kB, so NetLimits.LongestMessage fits.
    const ushort MostFragments = 64;

    const int LongestReason = 200, MostRedials = 3;

    /// <summary>Everything behind a lost packet waits for it, so it is sent again soon after its acknowledgement is due.</summary>
    const float ResendRttMultiplier = 1.1f, ResendMilliseconds = 10;

    // A flood must not keep the pump from sending.
    const int MostDatagramsABatch = 2048;

    /// <summary>Without any content a refusal would not be sent.</summary>
    static readonly byte[] otherVersion = [0];

    readonly LiteNetManager manager;

    /// <summary>Guards the manager, <see cref="arrived"/> and <see cref="waiting"/>. Only sending is safe without it.</summary>
    readonly Lock gate = new();

    /// <summary>Server: the links that aren't admitted yet.</summary>
    readonly WaitingRoom<Wire> waiting = new();

    LinkEvents arrived = new(), dispatched = new();
    SocketPump? pump;
    uint version;
    int batch;
    bool isServer;
    int redialsLeft;

    /// <summary>Rises with each stop: a name that is found only afterwards is not dialled.</summary>
    int attempt;

    /// <summary>Client: the look-up of the last name. Kept until its result is dialled, so that the next try needn't begin it again.</summary>
    Task<IPAddress[]>? search;
    string soughtName = "";

    // The library would write its own lines to the console; what matters is told by our log.
    static LiteNetTransport() => NetDebug.Logger = new Silence();

    public LiteNetTransport() => manager = new LiteNetManager(this, new FragmentFilter(peer => isServer && peer.Tag is not Wire { IsAdmitted: true }))
    {
        AutoRecycle = true,
        PacketPoolSize = PooledPackets,
        MaxPacketPerManualReceive = MostDatagramsABatch,
        MaxConnectAttempts = 20,
    };

    /// <summary>Server: the IPv4 address to listen on. <see cref="IPAddress.Any"/> means all, IPv6 too.</summary>
    public IPAddress ListenAddress { get; init; } = IPAddress.Loopback;

    /// <summary>Client: finds the addresses of a name.</summary>
    public Func<string, Task<IPAddress[]>> LookUp { get; init; } = Dns.GetHostAddressesAsync;

    /// <summary>Counts all datagrams from now on, acknowledgements and resends too.</summary>
    public NetStatistics CountTraffic()
    {
        manager.EnableStatistics = true;
        return manager.Statistics;
    }

    public bool Listen(ushort port, uint version)
    {
        this.version = version;
        isServer = true;
        manager.MaxFragmentsCount = MostFragments;
        manager.IPv6Enabled = ListenAddress.Equals(IPAddress.Any);
        return Start(ListenAddress, port);
    }

    public void Connect(string address, ushort port, uint version)
    {
        (this.version, isServer, redialsLeft) = (version, false, MostRedials);
        Start(IPAddress.Any, port: 0);
        if (!IPAddress.TryParse(address, out var known)) _ = FindAndDial(address, port, attempt);
        else lock (gate) Dial(new IPEndPoint(known, port));
    }

    public void Receive(ILinkListener listener)
    {
        pump?.Read();
        lock (gate)
        {
            (arrived, dispatched) = (dispatched, arrived);
            batch++;
        }
        dispatched.DispatchTo(listener);
    }

    public void Flush() => pump?.Flush();

    public void Stop()
    {
        lock (gate) attempt++;
        pump?.Dispose();
        pump = null;
        manager.Stop(sendDisconnectMessages: true);
        arrived.Clear();
        dispatched.Clear();
        waiting.Clear();
    }

    bool Start(IPAddress address, ushort port)
    {
        if (!manager.StartInManualMode(address, IPAddress.IPv6Any, port)) return false;
        pump = new SocketPump(manager, gate);
        return true;
    }

    /// <summary>Looks the name up beside the game, which would stand still for seconds where the line is bad.</summary>
    async Task FindAndDial(string name, ushort port, int ownAttempt)
    {
        try
        {
            if (search == null || search.IsFaulted || name != soughtName) (soughtName, search) = (name, LookUp(name));
            var found = await search.ConfigureAwait(false);
            lock (gate)
            {
                if (ownAttempt != attempt) return;
                search = null;
                Dial(new IPEndPoint(found.OrderBy(static address => address.AddressFamily).First(), port));
            }
        }
        catch (Exception e)
        {
            lock (gate)
                if (ownAttempt == attempt) arrived.Closed(null, $"{name} can't be found ({(e as SocketException)?.SocketErrorCode.ToString() ?? e.Message})");
        }
    }

    void Dial(IPEndPoint server)
    {
        Span<byte> greeting = stackalloc byte[sizeof(uint)];
        BinaryPrimitives.WriteUInt32LittleEndian(greeting, version);
        manager.Connect(server, greeting);
    }

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        if (!isServer || !request.Data.TryGetUInt(out var theirs) || theirs != version) request.RejectForce(otherVersion);
        // Not answered at all: an honest client asks again every half second.
        else if (arrived.LinksOpened >= NetLimits.MostUnidentified || !waiting.HasPlaceFor(request.RemoteEndPoint.Address, out var displaced))
            request.RejectForce();
        else
        {
            if (displaced != null) Dismiss(displaced, "too many others wait to be admitted");
            request.Accept();
        }
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer)
    {
        (peer.ResendRttMultiplier, peer.ResendFixedDelay) = (ResendRttMultiplier, ResendMilliseconds);
        var link = new Wire(peer, this);
        peer.Tag = link;
        if (isServer) waiting.Enter(link.Address, link);
        arrived.Opened(link);
    }

    void ILiteNetEventListener.OnNetworkReceive(LiteNetPeer peer, NetPacketReader reader, DeliveryMethod delivery)
    {
        redialsLeft = 0;
        if (peer.Tag is not Wire link) return;
        // While the game's thread stalls, what comes is held for it.
        if (isServer && link.CountUnread(reader.AvailableBytes + NetLimits.MessageCost, batch) > NetLimits.BudgetBurst) Dismiss(link, "too much was sent");
        else arrived.Received(link, reader.GetRemainingBytesSegment());
    }

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info)
    {
        var link = peer.Tag as Wire;
        if (link != null) waiting.Leave(link.Address, link);
        // A busy server can accept a client and still call its first packets unknown. Nothing has come yet, so it starts over.
        if (info.Reason == DisconnectReason.PeerNotFound && redialsLeft-- > 0) Dial(new IPEndPoint(peer.Address, peer.Port));
        else arrived.Closed(link, Describe(info));
    }

    void ILiteNetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError error) { }
    void ILiteNetEventListener.OnNetworkReceiveUnconnected(IPEndPoint endPoint, NetPacketReader reader, UnconnectedMessageType kind) { }
    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) { }
    void ILiteNetEventListener.OnPeerAddressChanged(LiteNetPeer peer, IPEndPoint before) { }
    void ILiteNetEventListener.OnMessageDelivered(LiteNetPeer peer, object userData) { }

    /// <summary>Ends a link from the pump's thread.</summary>
    void Dismiss(Wire link, string reason)
    {
        waiting.Leave(link.Address, link);
        link.Close(reason);
    }

    static string Describe(DisconnectInfo info) => info.Reason switch
    {
        DisconnectReason.ConnectionRejected => Network.OtherVersion,
        DisconnectReason.ConnectionFailed => Network.NoAnswer,
        DisconnectReason.Timeout => "it went silent",
        DisconnectReason.PeerNotFound => "it no longer knows this connection",
        DisconnectReason.RemoteConnectionClose when info.AdditionalData is { IsNull: false, AvailableBytes: > 0 and <= LongestReason } reason =>
            Encoding.UTF8.GetString(reason.GetRemainingBytesSegment()),
        DisconnectReason.RemoteConnectionClose => Network.ClosedByOther,
        var other => other.ToString(),
    };

    sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args) { }
    }

    sealed class Wire(LiteNetPeer peer, LiteNetTransport transport) : Link
    {
        (int Bytes, int Batch) unread;

        public IPAddress Address { get; } = peer.Address;
        public bool IsAdmitted { get; private set; }
        public override double RoundTrip => peer.RoundTripTime / 1000.0;
        public override double Silence => peer.TimeSinceLastPacket / 1000.0;
        public override int Backlog => peer.GetPacketsCountInReliableQueue(ordered: true) * peer.Mtu;
        public override void Send(ReadOnlySpan<byte> data) => peer.Send(data, DeliveryMethod.ReliableOrdered);

        public override void Close(string? reason = null)
        {
            lock (transport.gate) peer.Disconnect(Encoding.UTF8.GetBytes(reason ?? "").Take(LongestReason).ToArray());
        }

        public override void Admit()
        {
            lock (transport.gate)
            {
                transport.waiting.Leave(Address, this);
                IsAdmitted = true;
            }
        }

        /// <summary>What came with the batch that the game reads next, in bytes.</summary>
        public int CountUnread(int more, int batch)
        {
            unread = (batch == unread.Batch ? unread.Bytes + more : more, batch);
            return unread.Bytes;
        }
    }
}
