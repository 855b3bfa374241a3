namespace Tidehold.Engine.Net;

/// <summary>
/// The client's side: its server, and its replicas of what is spawned. What belongs to a place that is still being built
/// waits until it stands.
/// </summary>
public sealed class NetClient : NetSide
{
    const int LongestWait = 16 << 20;

    readonly NetWriter held = new();
    readonly HashSet<uint> heldObjects = [];
    readonly NetReader heldPacket;
    string? placePath;
    Scene? place;

    internal NetClient(Peer peer, Network network) : base(peer, network) => heldPacket = new NetReader(Find);

    /// <summary>The way to the server; there once it has answered.</summary>
    public Connection? Server { get; private set; }

    /// <summary>The object that stands for this client.</summary>
    public NetObject? Player { get; private set; }

    /// <summary>While a replayed call runs: the seconds since it was first sent. Null for any other.</summary>
    public float? ReplayAge { get; private set; }

    public override void Opened(Link link)
    {
        Server = new Connection(0, link) { IsReady = true };
        link.Connection = Server;
        Network.TellConnected();
        Scratch.Clear();
        Scratch.Write(Network.Pass);
        Server.Send(MessageKind.Ready, Scratch.Written);
    }

    public override void Closed(Link? link, string reason)
    {
        if (link != null && link.Connection != Server) return;
        Peer.Log.Info($"The server {Network.Address}:{Network.Port} is gone: {reason}");
        Network.StopClient(reason);
    }

    internal override void Receive()
    {
        if (held.Length > 0 && FindPlace() != null) HandleHeld();
        base.Receive();
    }

    internal override void Flush()
    {
        if (Server?.Flush() is { } failure) Network.StopClient(failure);
        else Network.Transport.Flush();
    }

    internal override void Close()
    {
        if (Server != null) Server.IsClosed = true;
        Network.Transport.Stop();
        foreach (var copy in Spawned.Values.ToArray()) copy.Object.Remove();
    }

    internal override void Forget(NetObject target)
    {
        target.Tell(NetEvent.ClientStopped);
        base.Forget(target);
    }

    internal override bool CanSend(NetComponent component, RemoteCall call, Connection? to)
    {
        if (Server == null || !component.Identity.IsSpawned) return false;
        if (!call.RequiresAuthority || component.IsMine) return true;
        Peer.Log.Capped(LogLevel.Warning, $"call {call.Method} not sent", $"{component.Object} isn't this client's own");
        return false;
    }

    internal override void SendCall(NetObject target, RemoteCall call, Connection? to, KeptAs terms, ReadOnlySpan<byte> message) =>
        Server!.Send(MessageKind.Call, message);

    private protected override void Refuse(Connection connection, string fault)
    {
        Peer.Log.Outside("The server sent malformed data", fault);
        Network.StopClient("malformed data");
    }

    private protected override void Handle(Connection connection, MessageKind kind, NetReader message)
    {
        if (kind == MessageKind.Pass) Network.Pass = message.ReadString();
        else if (kind == MessageKind.Place) EnterPlace(message.ReadString());
        else if (MustWait(kind, message)) Hold(kind, message);
        else if (kind == MessageKind.Call) HandleCall(connection, message);
        else if (kind == MessageKind.Replay) HandleReplay(connection, message);
        else if (kind == MessageKind.Spawn) Spawn(message);
        else if (kind == MessageKind.Despawn) Despawn(Find(message.ReadUInt32()));
        else if (kind == MessageKind.Owner) ChangeOwner(message);
        else if (kind == MessageKind.State) ReadState(message);
        else message.Fail("not for a client");
    }

    void HandleReplay(Connection connection, NetReader message)
    {
        ReplayAge = message.ReadSingle();
        try
        {
            HandleCall(connection, message);
        }
        finally
        {
            ReplayAge = null;
        }
    }

    void EnterPlace(string? path)
    {
        foreach (var copy in Spawned.Values.ToArray())
            if (!copy.IsPrivate) copy.Object.Remove();
        held.Clear();
        heldObjects.Clear();
        placePath = path;
        place = null;
    }

    /// <summary>The scene in which the place's objects stand; nothing until it has loaded.</summary>
    Scene? FindPlace()
    {
        var loaded = Peer.Scenes.Loaded;
        for (var i = loaded.Count - 1; place == null && i >= 0; i--)
            if (loaded[i].Path == placePath) place = loaded[i];
        return place;
    }

    bool MustWait(MessageKind kind, NetReader message)
    {
        if (FindPlace() != null) return false;
        if (kind == MessageKind.Replay) message.ReadSingle();
        var id = kind == MessageKind.State ? (uint)message.ReadLength() : message.ReadUInt32();
        if (kind == MessageKind.Spawn && !ReadFlags(message).HasFlag(SpawnFlags.Private)) heldObjects.Add(id);
        message.Rewind();
        return heldObjects.Contains(id);
    }

    void Hold(MessageKind kind, NetReader message)
    {
        held.Write((byte)kind);
        held.WriteLength(message.Data.Count);
        held.Write(message.Data);
        if (held.Length > LongestWait) message.Fail($"{held.Length} bytes wait for {placePath}");
    }

    void HandleHeld()
    {
        heldPacket.Load(held.Written.ToArray());
        held.Clear();
        heldObjects.Clear();
        HandleAll(Server!, heldPacket);
    }

    void Spawn(NetReader message)
    {
        var id = message.ReadUInt32();
        var template = Network.Templates.Find(message.ReadUInt32());
        var flags = (SpawnFlags)message.ReadByte();
        var position = message.ReadVector3();
        var rotation = flags.HasFlag(SpawnFlags.Upright) ? Turn.Yaw(message.ReadSingle()) : message.ReadQuaternion();
        var scale = flags.HasFlag(SpawnFlags.Scaled) ? message.ReadVector3() : Vector3.One;
        if (message.Fault != null) return;
        if (template == null)
        {
            Peer.Log.Outside("The server spawned an object whose template is missing here", "add it to peer.Network.Templates on both sides");
            return;
        }
        var scene = flags.HasFlag(SpawnFlags.Private) ? Peer.Scenes.Lasting : FindPlace();
        // The player has left the place already; the server will hear of it.
        if (scene is not { IsLoaded: true }) return;

        Despawn(Find(id));
        var made = Network.Templates.StoreOf(template.Name) is { } store
            ? Bring(store.Take(), scene, position, rotation, SetUp)
            : scene.Create(template, position, rotation, SetUp);
        Start(made.Get<NetObject>()!);

        void SetUp(SceneObject copy)
        {
            copy.LocalScale = scale;
            Identify(copy.Get<NetObject>()!, id, flags, message);
        }
    }

    static SceneObject Bring(SceneObject copy, Scene scene, Vector3 position, Quaternion rotation, Action<SceneObject> setUp)
    {
        copy.MoveTo(scene);
        (copy.LocalPosition, copy.LocalRotation) = (position, rotation);
        setUp(copy);
        copy.IsShown = true;
        return copy;
    }

    void Despawn(NetObject? copy)
    {
        if (copy == null) return;
        if (Network.Templates.StoreOf(copy.Object.Name) is { } store) store.Return(copy.Object);
        else copy.Object.Remove();
    }

    void Identify(NetObject copy, uint id, SpawnFlags flags, NetReader message)
    {
        copy.NetId = id;
        copy.IsMine = flags.HasFlag(SpawnFlags.Mine);
        copy.IsPlayer = flags.HasFlag(SpawnFlags.Player);
        Remember(copy);
        foreach (var component in copy.Components) component.ReadState(message, isFull: true);
    }

    void Start(NetObject copy)
    {
        if (copy.IsPlayer) Player = copy;
        if (copy.IsMine) copy.Tell(NetEvent.AuthorityGained);
        copy.Tell(NetEvent.ClientStarted);
        if (copy.IsPlayer) copy.Tell(NetEvent.LocalPlayerStarted);
        // The messages behind this one speak to an object that has begun its life.
        Peer.Behaviours.Start();
    }

    void ChangeOwner(NetReader message)
    {
        var copy = Find(message.ReadUInt32());
        var isMine = message.ReadBoolean();
        if (copy == null || copy.IsMine == isMine) return;
        copy.IsMine = isMine;
        copy.Tell(isMine ? NetEvent.AuthorityGained : NetEvent.AuthorityLost);
    }

    void ReadState(NetReader message)
    {
        var copy = Find((uint)message.ReadLength());
        var index = message.ReadByte();
        if (index < copy?.Components.Length) copy.Components[index].ReadState(message, isFull: false);
    }

    static SpawnFlags ReadFlags(NetReader message)
    {
        message.ReadUInt32();
        return (SpawnFlags)message.ReadByte();
    }
}
