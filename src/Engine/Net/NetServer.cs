/*
 * Takes clients from an open link into the game and keeps their view of the spawned objects up to
 * date. Opened lists a connection, its Ready message leads to Arrive, and Admit makes it ready,
 * without which Sees refuses it. An object's Observers are the clients that hold a replica: Show
 * adds them, while ShowPlace, ShowOwner, Disconnect and Forget drop them, and Rpc calls and state
 * go to them alone. Changed components are gathered until Flush sends them and kicks failed
 * connections. Messages are built in the shared Scratch, so one must be sent before the next is
 * begun.
 */
namespace Tidehold.Engine.Net;

/// <summary>The server's side: its clients, what is spawned, and which client sees what.</summary>
public sealed class NetServer : NetSide
{
    readonly List<Connection> connections = [];
    readonly List<NetComponent> changed = [];
    /// <summary>
    /// Filled while Flush walks the connections and worked off afterwards, since a kick removes
    /// from the list being walked.
    /// </summary>
    readonly List<(Connection, string Reason)> failed = [];
    readonly KeptCalls keptCalls;
    /// <summary>
    /// Grows once per sent call, however many observers get it. Handle takes the difference to
    /// charge a client for what its command set off.
    /// </summary>
    long callBytes;
    int lastConnection;
    /// <summary>
    /// Raised before use, so ids begin at 1 and 0 can mean no object.
    /// </summary>
    uint lastId;
    Predicate<Connection>? audience;

    internal NetServer(Peer peer, Network network) : base(peer, network) => keptCalls = new KeptCalls(peer.Clock);

    public IReadOnlyList<Connection> Connections => connections;

    /// <summary>Only what a server sends is packed: a stranger's packet can't grow here.</summary>
    internal ZeroPacking Packing { get; } = new();

    /// <summary>
    /// Shows an object to the clients whose place is its scene, and to those who come later. Put it into its scene before.
    /// </summary>
    public NetObject Spawn(SceneObject target, Connection? owner = null)
    {
        var identity = target.Get<NetObject>() ?? throw new InvalidOperationException($"{target} can't be spawned: its template has no NetObject.");
        if (identity.IsSpawned) return identity;
        if (Network.Templates.Find(NetTemplates.IdOf(target.Name)) == null)
            throw new InvalidOperationException($"Clients can't make '{target.Name}': add its template to peer.Network.Templates on both sides.");
        // IsSpawned is still false, so the Owner setter sends nothing. Set after the spawn, it
        // would show a private object to its owner, and the loop below would do so again.
        identity.Owner = owner;
        identity.NetId = ++lastId;
        Remember(identity);
        // Bits set while the object was unspawned weren't noted with the server. Left standing,
        // they would keep MarkDirty from noting later changes, as it does so only when the bits
        // were 0.
        for (var i = 0; i < identity.Components.Length; i++) identity.Components[i].ClearDirtyBits();
        for (var i = 0; i < connections.Count; i++)
            if (Sees(connections[i], identity)) Show(connections[i], identity);
        // Comes after the clients were shown the object, so a call sent from a hook already finds
        // its observers.
        identity.Raise(NetEvent.ServerStarted);
        return identity;
    }

    /// <summary>Takes an object from all clients. It stays here and can be spawned again, as another one to them.</summary>
    public void Unspawn(NetObject target)
    {
        if (target.IsSpawned) Forget(target);
    }

    /// <summary>Lets a client into the game, with an object that stands for it.</summary>
    /// <param name="pass">What the client is to show next time.</param>
    public void Admit(Connection connection, string? pass = null)
    {
        if (connection.IsReady || connection.IsClosed) return;
        // Set first, because ShowPlace and Sees refuse a connection that isn't ready.
        connection.IsReady = true;
        connection.Link?.Admit();
        if (pass != null)
        {
            Scratch.Clear();
            Scratch.Write(pass);
            connection.Send(MessageKind.Pass, Scratch.Written);
        }
        if (connection.Place != null) ShowPlace(connection);
        if (Network.PlayerTemplate is not { } template) return;
        var player = Peer.Scenes.Lasting.Create(template);
        // Must be set before the spawn, as Show compares it with the target to choose the Player
        // flag.
        connection.Player = player.Get<NetObject>();
        connection.Player!.IsPlayer = true;
        Spawn(player, connection);
    }

    /// <summary>Ends a connection. What it owns goes with it.</summary>
    /// <param name="reason">For the player to read, as in "The game server is gone: it is full".</param>
    public void Disconnect(Connection connection, string? reason = null)
    {
        if (connection.IsClosed) return;
        // Set first, so that a second disconnect, from a handler or through Closed, ends at the
        // check above.
        connection.IsClosed = true;
        connections.Remove(connection);
        // Done before its objects are removed, so that no Despawn for them is sent to the client
        // that is going.
        foreach (var target in Spawned.Values) target.Observers.Remove(connection);
        // Owned is still whole here: an object that a handler gives to another owner now escapes
        // the removal below.
        Network.ClientDisconnecting.Invoke(connection);
        foreach (var target in connection.Owned.ToArray()) target.Object.Remove();
        connection.Link?.Close(reason);
    }

    /// <summary>The RPCs that an action sends reach only those of their observers that are in an audience.</summary>
    public void SendOnlyTo(Predicate<Connection> audience, Action send)
    {
        this.audience = audience;
        try
        {
            // SendCall asks the audience for Rpc calls only. A kept one is still stored for later
            // observers, whoever is in the audience.
            send();
        }
        finally
        {
            this.audience = null;
        }
    }

    public override void Opened(Link link)
    {
        var connection = new Connection(++lastConnection, link) { Server = this, OpenedAt = Peer.Clock.Now };
        link.Connection = connection;
        connections.Add(connection);
        // The newcomer is already counted, so with a limit of 1024 the 1025th is the first to be
        // turned away.
        if (connections.Count > NetLimits.MostConnections) Kick(connection, "it is full");
    }

    public override void Closed(Link? link, string reason)
    {
        if (link?.Connection is not { } connection) return;
        // Set before Disconnect, so that handlers of ClientDisconnecting can read it.
        connection.HasLeft = reason == Network.ClosedByOther;
        Disconnect(connection);
    }

    /// <summary>
    /// MarkDirty calls this when the first bit is set, so a component isn't listed again until its
    /// bits are cleared.
    /// </summary>
    internal void NoteChange(NetComponent component) => changed.Add(component);

    internal void ShowPlace(Connection connection)
    {
        if (!connection.IsReady || connection.IsClosed) return;
        Scratch.Clear();
        Scratch.Write(connection.Place?.Path);
        connection.Send(MessageKind.Place, Scratch.Written);

        var seen = new List<NetObject>();
        foreach (var target in Spawned.Values)
        {
            // Who sees a private object depends on its owner and not on the place, so a change of
            // place leaves it alone.
            if (target.IsPrivate) continue;
            target.Observers.Remove(connection);
            if (Sees(connection, target)) seen.Add(target);
        }
        // Ids rise with each spawn, so older objects are shown first.
        seen.Sort(static (one, other) => one.NetId.CompareTo(other.NetId));
        // First all objects, then the calls about them, which may name any of them.
        foreach (var target in seen) Show(connection, target);
        Replay(connection, keptCalls.Of(seen));
    }

    internal void ShowOwner(NetObject target, Connection? before)
    {
        // A private object's replica has to move from the old owner to the new one. For other
        // objects the replicas stay, and only the right to command changes hands.
        if (target.IsPrivate)
        {
            if (before != null && target.Observers.Remove(before)) SendId(before, MessageKind.Despawn, target);
            if (target.Owner != null && Sees(target.Owner, target)) Show(target.Owner, target);
            return;
        }
        if (before != null && target.Observers.Contains(before)) SendOwner(before, target, isMine: false);
        if (target.Owner == null || !target.Observers.Contains(target.Owner)) return;
        SendOwner(target.Owner, target, isMine: true);
        // As an observer the new owner needs no kept Rpc calls again, only the Target ones, which
        // are meant for the owner.
        Replay(target.Owner, keptCalls.Of([target]).Where(static entry => entry.Kept.Call.Kind == CallKind.Target));
    }

    internal override void Forget(NetObject target)
    {
        // Hooks run while the observers are still listed, so a last call from one goes out ahead
        // of the Despawn.
        target.Raise(NetEvent.ServerStopped);
        foreach (var observer in target.Observers) SendId(observer, MessageKind.Despawn, target);
        target.Observers.Clear();
        keptCalls.Forget(target);
        base.Forget(target);
    }

    internal override bool CanSend(NetComponent component, RemoteCall call, Connection? to)
    {
        if (!component.Identity.IsSpawned)
        {
            Peer.Log.Capped(LogLevel.Warning, $"call {call.Method} not sent", $"{component.Object} isn't spawned");
            return false;
        }
        // A kept call may be sent with nobody there to get it, since Replay brings it to those who
        // come later.
        if (IsKept(component.Identity, call, to)) return true;
        return call.Kind == CallKind.Target ? to is { IsReady: true, IsClosed: false } : component.Identity.Observers.Count > 0;
    }

    internal override void SendCall(NetObject target, RemoteCall call, Connection? to, KeptAs terms, ReadOnlySpan<byte> message)
    {
        callBytes += message.Length;
        if (IsKept(target, call, to)) keptCalls.Keep(target, call, terms, message);
        if (call.Kind == CallKind.Rpc)
        {
            // Without an audience the test gives null, which isn't false, so every observer gets
            // the call.
            foreach (var observer in target.Observers)
                if (audience?.Invoke(observer) != false) observer.Send(MessageKind.Call, message);
        }
        else if (to is { IsReady: true }) to.Send(MessageKind.Call, message);
    }

    internal override void Flush()
    {
        foreach (var component in changed)
        {
            try
            {
                if (component.Identity.IsSpawned) SendState(component);
            }
            catch (Exception e)
            {
                Peer.Log.Failure($"Sending the state of {component}", e);
            }
            // Also done after a failure: bits left standing would stop MarkDirty from listing the
            // component again.
            component.ClearDirtyBits();
        }
        changed.Clear();
        foreach (var connection in connections)
            if ((connection.Flush() ?? TimeoutOf(connection)) is { } reason) failed.Add((connection, reason));
        foreach (var (connection, reason) in failed) Kick(connection, reason);
        failed.Clear();
        Network.Transport.Flush();
    }

    internal override void Close()
    {
        foreach (var connection in connections.ToArray()) Disconnect(connection, "it was stopped");
        Network.Transport.Stop();
        // Calls the base version and not the override, so the objects still spawned get no
        // ServerStopped and no Despawn is sent.
        foreach (var target in Spawned.Values.ToArray()) base.Forget(target);
    }

    private protected override void Refuse(Connection connection, string fault)
    {
        Peer.Log.Outside("A client was disconnected for malformed data", $"{connection}, {fault}");
        Disconnect(connection);
    }

    private protected override void Handle(Connection connection, MessageKind kind, NetReader message)
    {
        var bytesBefore = callBytes;
        try
        {
            if (kind == MessageKind.Ready) Arrive(connection, message.ReadString());
            else if (kind != MessageKind.Call) message.Fail("not for a server");
            else if (connection.IsReady) HandleCall(connection, message);
            else Drop(connection, "a call before it was ready");
        }
        finally
        {
            // Charged even if handling throws. A command of 100 bytes that sets off one call of
            // 300 costs 400, however many clients receive that call.
            if (!connection.Budget.Spend(message.Data.Count + callBytes - bytesBefore, Peer.Clock.Now)) Kick(connection, "too many commands were sent");
        }
    }

    /// <summary>
    /// A client that has sent Ready and waits for a decision on its admission isn't timed out.
    /// </summary>
    string? TimeoutOf(Connection connection) =>
        connection is { HasArrived: false, IsReady: false } && Peer.Clock.Now - connection.OpenedAt > NetLimits.SecondsToIdentify ? "the log-in timed out" : null;

    void Kick(Connection connection, string reason)
    {
        Peer.Log.Outside("A client was disconnected", $"{connection}, {reason}");
        Disconnect(connection, reason);
    }

    void Arrive(Connection connection, string? pass)
    {
        if (connection.HasArrived) return;
        connection.HasArrived = true;
        // A handler takes over the decision, and the client stays outside until Admit is called.
        // Without one, everybody is let in.
        if (Network.Arrived is { } decide) decide(connection, pass);
        else Admit(connection);
    }

    static bool Sees(Connection connection, NetObject target) =>
        connection.IsReady && (target.IsPrivate ? target.Owner == connection : connection.Place == target.Scene);

    void Show(Connection connection, NetObject target)
    {
        // Doesn't look for a duplicate: the caller must know that the connection isn't an observer
        // yet, or it would get each later message twice.
        target.Observers.Add(connection);
        var flags = SpawnFlags.None;
        if (target.Owner == connection) flags |= SpawnFlags.Mine;
        if (connection.Player == target) flags |= SpawnFlags.Player;
        if (target.IsPrivate) flags |= SpawnFlags.Private;
        var (rotation, scale) = (target.Object.Rotation, target.Object.Scale);
        // An upright object sends its yaw in place of a whole quaternion, and a scale of one is
        // left out. The flags are written before these fields to tell the reader which follow.
        var (isUpright, isScaled) = (rotation is { X: 0, Z: 0 }, scale != Vector3.One);
        if (isUpright) flags |= SpawnFlags.Upright;
        if (isScaled) flags |= SpawnFlags.Scaled;

        Scratch.Clear();
        Scratch.Write(target.NetId);
        Scratch.Write(NetTemplates.IdOf(target.Object.Name));
        Scratch.Write((byte)flags);
        Scratch.Write(target.Object.Position);
        if (isUpright) Scratch.Write(Turn.YawOf(rotation));
        else Scratch.Write(rotation);
        if (isScaled) Scratch.Write(scale);
        // Neither index nor length goes with a component's state, so both sides need the same
        // components in the same order.
        for (var i = 0; i < target.Components.Length; i++) target.Components[i].WriteState(Scratch, isFull: true);
        connection.Send(MessageKind.Spawn, Scratch.Written);
    }

    static bool IsKept(NetObject target, RemoteCall call, Connection? to) => call.IsKept && (call.Kind == CallKind.Rpc || to == target.Owner);

    void Replay(Connection connection, IEnumerable<(NetObject, KeptCall)> calls)
    {
        foreach (var (target, kept) in calls)
        {
            if (kept.Call.Kind == CallKind.Target && target.Owner != connection) continue;
            Scratch.Clear();
            // The age in seconds goes ahead of the stored message, so that the client can count
            // down what has run since the call was sent.
            Scratch.Write((float)(Peer.Clock.Now - kept.SentAt));
            Scratch.Write(kept.Message);
            connection.Send(MessageKind.Replay, Scratch.Written);
        }
    }

    /// <summary>
    /// The short id takes one byte below 128 and two below 16384, where the plain form takes four.
    /// </summary>
    void SendState(NetComponent component)
    {
        Scratch.Clear();
        // Most messages are of this kind, so they get the short form of the id.
        Scratch.WriteLength((int)component.NetId);
        Scratch.Write(component.Index);
        component.WriteState(Scratch, isFull: false);
        foreach (var observer in component.Identity.Observers) observer.Send(MessageKind.State, Scratch.Written);
    }

    /// <summary>
    /// For a client that already holds the replica; one that meets the object later learns the same
    /// from the Mine flag in Show.
    /// </summary>
    void SendOwner(Connection connection, NetObject target, bool isMine)
    {
        Scratch.Clear();
        Scratch.Write(target.NetId);
        Scratch.Write(isMine);
        connection.Send(MessageKind.Owner, Scratch.Written);
    }

    void SendId(Connection connection, MessageKind kind, NetObject target)
    {
        Scratch.Clear();
        Scratch.Write(target.NetId);
        connection.Send(kind, Scratch.Written);
    }
}
