namespace Tidehold.Engine.Net;

/// <summary>A peer's part in the network: a server with its clients, or a client with its server.</summary>
public sealed class Network
{
    public const ushort DefaultPort = 7777;

    /// <summary>The reason of a client that stopped by its own will.</summary>
    public const string Left = "left";

    /// <summary>The reason of a client that never reached its server.</summary>
    public const string NoAnswer = "it doesn't answer";

    /// <summary>The reason of a client whose program differs from the server's.</summary>
    public const string OtherVersion = "it runs another version of the game";

    /// <summary>The reason when the other side ended the connection without giving one.</summary>
    public const string ClosedByOther = "it closed the connection";

    readonly Peer peer = Peer.Current;
    readonly NetWriter callWriter = new();
    ITransport? transport;

    /// <summary>The call between <see cref="StartCall"/> and <see cref="SendCall"/>.</summary>
    (NetSide Side, RemoteCall Call, NetObject Target, Connection? To, int LengthAt) pending;

    public Network()
    {
        peer.On(FramePhase.Receive, () => Side?.Receive());
        peer.On(FramePhase.Send, () => Side?.Flush());
    }

    /// <summary>What carries the bytes: UDP, unless a test sets an in-memory transport.</summary>
    public ITransport Transport
    {
        get => transport ??= new LiteNetTransport();
        set => transport = value;
    }

    /// <summary>All remote calls of the program. Set once, before the network starts.</summary>
    public CallRegistry Calls { get; set; } = new();

    /// <summary>The templates whose replicas a server spawns and a client makes.</summary>
    public NetTemplates Templates { get; } = new();

    /// <summary>Server: what is spawned for every client that connects, as its own.</summary>
    public Template? PlayerTemplate { get; set; }

    /// <summary>Client: shows the server who this is. The server may have given another since.</summary>
    public string? Pass { get; set; }

    /// <summary>
    /// Server: decides about a client that shows this pass, now or later, with <see cref="NetServer.Admit"/> or
    /// <see cref="NetServer.Disconnect"/>. If null, everybody is admitted.
    /// </summary>
    public Action<Connection, string?>? Arrived { get; set; }

    /// <summary>Client: where the server is.</summary>
    public string Address { get; set; } = "localhost";

    public ushort Port { get; set; } = DefaultPort;

    /// <summary>There while the peer is a server.</summary>
    public NetServer? Server { get; private set; }

    /// <summary>There while the peer is a client, connected or about to be.</summary>
    public NetClient? Client { get; private set; }

    public bool IsActive => Side != null;

    /// <summary>A client leaves; what it owns is still there, and is removed next unless it is taken away from it.</summary>
    public Callbacks<Connection> ClientDisconnecting { get; } = new();

    /// <summary>The client has reached its server.</summary>
    public Callbacks Connected { get; } = new();

    public Callbacks ServerStarted { get; } = new();
    public Callbacks ClientStarted { get; } = new();
    public Callbacks ServerStopped { get; } = new();

    /// <summary>The client has lost its server or left it; the text says why.</summary>
    public Callbacks<string> ClientStopped { get; } = new();

    internal NetSide? Side => (NetSide?)Server ?? Client;

    /// <summary>The recorder of sent calls, in tests.</summary>
    internal SentCalls? Sent { get; set; }

    /// <summary>The spawned object with an id; null when this peer doesn't hold it.</summary>
    public SceneObject? Find(uint netId) => Side?.Find(netId)?.Object;

    /// <summary>The component of the spawned object with an id.</summary>
    public T? Find<T>(uint netId) where T : class => Find(netId)?.Get<T>();

    /// <summary>Opens the server; false when it can't be, which the log explains.</summary>
    public bool StartServer()
    {
        if (IsActive) return Server != null;
        if (!Transport.Listen(Port, Calls.Version))
        {
            peer.Log.Error($"Port {Port} is taken, or the address is not this machine's. Choose another with --port or --listen.");
            return false;
        }
        Server = new NetServer(peer, this);
        ServerStarted.Invoke();
        return true;
    }

    public void StopServer()
    {
        if (Server == null) return;
        Server.Close();
        Server = null;
        ServerStopped.Invoke();
    }

    /// <summary>Connects to the server. <see cref="Connected"/> or <see cref="ClientStopped"/> tells what came of it.</summary>
    public void StartClient()
    {
        if (IsActive) return;
        Client = new NetClient(peer, this);
        ClientStarted.Invoke();
        Transport.Connect(Address, Port, Calls.Version);
    }

    public void StopClient() => StopClient(Left);

    internal void StopClient(string reason)
    {
        if (Client == null) return;
        Client.Close();
        Client = null;
        ClientStopped.Invoke(reason);
    }

    internal NetWriter? StartCall(NetComponent component, RemoteCall call, Connection? to)
    {
        var isCommand = call.Kind == CallKind.Command;
        NetSide? side = isCommand ? Client : Server;
        if (side == null)
        {
            if (Sent == null) peer.Log.Capped(LogLevel.Error, $"call {call.Method} not sent", isCommand ? "no active client" : "no active server");
            return null;
        }
        if (call.Kind == CallKind.Target) to ??= component.Owner;
        if (!side.CanSend(component, call, to)) return null;

        callWriter.Clear();
        callWriter.Write(component.NetId);
        callWriter.Write(component.Index);
        callWriter.Write(call.Hash);
        pending = (side, call, component.Identity, to, LengthAt: callWriter.Length);
        callWriter.Write(0);
        return callWriter;
    }

    internal void SendCall(NetWriter writer, KeptAs terms)
    {
        if (writer.Fault != null || writer.Length > NetLimits.LongestMessage)
        {
            peer.Log.Capped(LogLevel.Error, $"call {pending.Call.Method} not sent", writer.Fault ?? $"a message of {writer.Length} bytes is too long");
            return;
        }
        var length = writer.Length - pending.LengthAt - sizeof(int);
        if (length > 0) writer.Overwrite(pending.LengthAt, length + 1);
        pending.Side.SendCall(pending.Target, pending.Call, pending.To, terms, writer.Written);
    }
}
