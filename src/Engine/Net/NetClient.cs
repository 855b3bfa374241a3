/*
 * Runs the client's end of a connection: it announces itself, turns the server's messages into
 * replicas, state and calls, and sends its own calls. Handle sorts the messages: passes and places
 * take effect at once, and the rest goes to HandleForObject unless it concerns an object of a
 * place that hasn't loaded. Such messages are stored in held in order of arrival, and Receive has
 * them handled once FindPlace finds the scene. EnterPlace resets this shared state, so nothing
 * held for one place reaches the next.
 */
namespace Tidehold.Engine.Net;

/// <summary>
/// The client's side: its server, and its replicas of what is spawned. What belongs to a place that is still being built
/// waits until it stands.
/// </summary>
public sealed class NetClient : NetSide
{
    /// <summary>
    /// 16,777,216 bytes. Hold compares after adding a message, and the one that goes over the limit
    /// fails.
    /// </summary>
    const int MostHeldBytes = 16 << 20;

    readonly NetWriter held = new();
    /// <summary>
    /// Ids of the spawns in held. Later messages for these ids must wait too, or they would find no
    /// replica.
    /// </summary>
    readonly HashSet<uint> heldObjects = [];
    readonly NetReader heldPacket;
    readonly ZeroPacking packing = new();
    string? placePath;
    /// <summary>
    /// Found by FindPlace and kept until EnterPlace clears it.
    /// </summary>
    Scene? place;

    internal NetClient(Peer peer, Network network) : base(peer, network) => heldPacket = new NetReader(Find);

    /// <summary>The connection to the server; null until it has answered.</summary>
    public Connection? Server { get; private set; }

    /// <summary>The object that stands for this client.</summary>
    public NetObject? Player { get; private set; }

    /// <summary>While a replayed call runs: the seconds since it was first sent. Null for any other.</summary>
    public float? ReplayAge { get; private set; }

    public override void Opened(Link link)
    {
        Server = new Connection(id: 0, link) { IsReady = true };
        link.Connection = Server;
        // Handlers already find Server set, and a pass that they change still goes out, as it is
        // read afterwards.
        Network.Connected.Invoke();
        Scratch.Clear();
        Scratch.Write(Network.Pass);
        Server.Send(MessageKind.Ready, Scratch.Written);
    }

    public override void Closed(Link? link, string reason)
    {
        // Ignores the end of a link that isn't the current one. A null link gets through, and so
        // does one without a connection while Server is null.
        if (link != null && link.Connection != Server) return;
        Peer.Log.Info($"The server {Network.Address}:{Network.Port} is gone: {reason}");
        Network.StopClient(reason);
    }

    public override void Received(Link link, ArraySegment<byte> data) => base.Received(link, packing.Unpack(data));

    internal override void Receive()
    {
        // What was held came first, so it is handled before newer messages.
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
        // From here on the connection drops whatever handlers still try to send while the replicas
        // are removed.
        if (Server != null) Server.IsClosed = true;
        Network.Transport.Stop();
        foreach (var replica in Spawned.Values.ToArray()) replica.Object.Remove();
    }

    internal override void Forget(NetObject target)
    {
        target.Raise(NetEvent.ClientStopped);
        base.Forget(target);
    }

    internal override bool CanSend(NetComponent component, RemoteCall call, Connection? to)
    {
        if (Server == null || !component.Identity.IsSpawned) return false;
        if (!call.RequiresAuthority || component.IsMine) return true;
        Peer.Log.Capped(LogLevel.Warning, $"call {call.Method} not sent", $"{component.Object} isn't this client's own");
        return false;
    }

    /// <summary>
    /// Needs a CanSend that returned true, since Server may be null otherwise. The message only
    /// queues until Flush.
    /// </summary>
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
        else HandleForObject(connection, kind, message);
    }

    void HandleForObject(Connection connection, MessageKind kind, NetReader message)
    {
        switch (kind)
        {
            case MessageKind.Call: HandleCall(connection, message); break;
            case MessageKind.Replay: HandleReplay(connection, message); break;
            case MessageKind.Spawn: Spawn(message); break;
            case MessageKind.Despawn: Despawn(Find(message.ReadUInt32())); break;
            case MessageKind.Owner: ChangeOwner(message); break;
            case MessageKind.State: ReadState(message); break;
            default: message.Fail("not for a client"); break;
        }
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
            // Cleared even if the call throws, so that a later ordinary call doesn't pass for a
            // replay.
            ReplayAge = null;
        }
    }

    void EnterPlace(string? path)
    {
        // Private replicas stand in the lasting scene and outlive the change of place. The loop
        // runs over a copy, because removing a replica may alter Spawned.
        foreach (var replica in Spawned.Values.ToArray())
            if (!replica.IsPrivate) replica.Object.Remove();
        held.Clear();
        heldObjects.Clear();
        placePath = path;
        place = null;
    }

    /// <summary>The scene in which the place's objects stand; nothing until it has loaded.</summary>
    Scene? FindPlace()
    {
        var loaded = Peer.Scenes.Loaded;
        // Searches from the end, so of two loaded scenes with the same path the later in the list
        // wins. Once place is set, the loop doesn't run.
        for (var i = loaded.Count - 1; place == null && i >= 0; i--)
            if (loaded[i].Path == placePath) place = loaded[i];
        return place;
    }

    bool MustWait(MessageKind kind, NetReader message)
    {
        if (FindPlace() != null) return false;
        // Reads ahead just far enough for the object's id: a replay has its age in front, and a
        // state has the id written as a length. Rewind then lets the real handler read from the
        // start.
        if (kind == MessageKind.Replay) message.ReadSingle();
        var id = kind == MessageKind.State ? (uint)message.ReadLength() : message.ReadUInt32();
        if (kind == MessageKind.Spawn && !ReadFlags(message).HasFlag(SpawnFlags.Private)) heldObjects.Add(id);
        message.Rewind();
        return heldObjects.Contains(id);
    }

    void Hold(MessageKind kind, NetReader message)
    {
        // The same form as Connection.Send writes, so that HandleAll can read everything held as
        // one packet.
        held.Write((byte)kind);
        held.WriteLength(message.Data.Count);
        held.Write(message.Data);
        if (held.Length > MostHeldBytes) message.Fail($"{held.Length} bytes wait for {placePath}");
    }

    void HandleHeld()
    {
        // The array is a copy, so clearing held doesn't touch what is about to be read.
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
        // An upright object sends one angle instead of a quaternion, and a scale comes only if
        // flagged. The fields must be read in exactly this order, as the component states follow
        // in the same message.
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

        // A second spawn with a known id replaces the first replica.
        Despawn(Find(id));
        var made = Network.Templates.PoolOf(template.Name) is { } pool
            ? Reuse(pool.Take(), scene, position, rotation, SetUp)
            : scene.Create(template, position, rotation, SetUp);
        Start(made.Get<NetObject>()!);

        void SetUp(SceneObject replica)
        {
            replica.LocalScale = scale;
            Identify(replica.Get<NetObject>()!, id, flags, message);
        }
    }

    static SceneObject Reuse(SceneObject replica, Scene scene, Vector3 position, Quaternion rotation, Action<SceneObject> setUp)
    {
        replica.MoveTo(scene);
        (replica.LocalPosition, replica.LocalRotation) = (position, rotation);
        setUp(replica);
        // Shown only once it is placed and filled, so that a reused copy doesn't appear with its
        // former state.
        replica.IsShown = true;
        return replica;
    }

    void Despawn(NetObject? replica)
    {
        if (replica == null) return;
        if (Network.Templates.PoolOf(replica.Object.Name) is { } pool) pool.Return(replica.Object);
        else replica.Object.Remove();
    }

    void Identify(NetObject replica, uint id, SpawnFlags flags, NetReader message)
    {
        replica.NetId = id;
        replica.IsMine = flags.HasFlag(SpawnFlags.Mine);
        replica.IsPlayer = flags.HasFlag(SpawnFlags.Player);
        Remember(replica);
        // Full states carry no component index, so both sides need the same components in the same
        // order.
        foreach (var component in replica.Components) component.ReadState(message, isFull: true);
    }

    void Start(NetObject replica)
    {
        // Set before the events, so that their handlers can already use Player. Authority is
        // announced before the start.
        if (replica.IsPlayer) Player = replica;
        if (replica.IsMine) replica.Raise(NetEvent.AuthorityGained);
        replica.Raise(NetEvent.ClientStarted);
        if (replica.IsPlayer) replica.Raise(NetEvent.LocalPlayerStarted);
        // The next messages may be calls on it, which must find it started.
        Peer.Behaviours.Start();
    }

    void ChangeOwner(NetReader message)
    {
        var replica = Find(message.ReadUInt32());
        var isMine = message.ReadBoolean();
        // An unchanged owner raises nothing, so handlers hear only of real changes.
        if (replica == null || replica.IsMine == isMine) return;
        replica.IsMine = isMine;
        replica.Raise(isMine ? NetEvent.AuthorityGained : NetEvent.AuthorityLost);
    }

    void ReadState(NetReader message)
    {
        var replica = Find((uint)message.ReadLength());
        var index = message.ReadByte();
        // A comparison with null is false, so this skips an unknown replica as well as an index
        // out of range.
        if (index < replica?.Components.Length) replica.Components[index].ReadState(message, isFull: false);
    }

    static SpawnFlags ReadFlags(NetReader message)
    {
        // Skips the template; the caller has read the id before it.
        message.ReadUInt32();
        return (SpawnFlags)message.ReadByte();
    }
}
