/*
 * Turns arriving packets into messages, and remote-call messages into calls on components of
 * spawned objects. Received loads a packet, HandleAll cuts it into messages, and HandleWhole
 * passes them one at a time to the derived side's Handle; HandleCall is there for messages that
 * carry a remote call. Remember and Forget keep the table by which ids in those messages are
 * resolved. Malformed data goes to Refuse, while a well-formed call that isn't allowed is only
 * logged by Drop.
 */
namespace Tidehold.Engine.Net;

/// <summary>What a server and a client have in common: spawned objects, and messages that arrive.</summary>
public abstract class NetSide : ILinkListener
{
    readonly Dictionary<uint, NetObject> spawned = [];
    readonly NetReader packet;
    /// <summary>
    /// Separate from the packet reader, which must keep its position while a body is read.
    /// </summary>
    readonly NetReader message;

    private protected NetSide(Peer peer, Network network)
    {
        Peer = peer;
        Network = network;
        packet = new NetReader(Find);
        message = new NetReader(Find) { IsStrict = this is NetServer };
    }

    /// <summary>The spawned objects by network id.</summary>
    public IReadOnlyDictionary<uint, NetObject> Spawned => spawned;

    private protected Peer Peer { get; }
    private protected Network Network { get; }
    private protected NetWriter Scratch { get; } = new();

    /// <summary>
    /// Being in the table isn't enough: the entry must also pass Live(), so callers have to expect
    /// null even for an id that was remembered.
    /// </summary>
    public NetObject? Find(uint netId) => spawned.GetValueOrDefault(netId).Live();

    public abstract void Opened(Link link);
    public abstract void Closed(Link? link, string reason);

    public virtual void Received(Link link, ArraySegment<byte> data)
    {
        if (link.Connection is not { IsClosed: false } connection) return;
        packet.Load(data);
        HandleAll(connection, packet);
    }

    /// <summary>Handles a packet's messages in order, until one is malformed.</summary>
    private protected void HandleAll(Connection connection, NetReader packet)
    {
        while (packet.Remaining > 0 && !connection.IsClosed)
        {
            var kind = (MessageKind)packet.ReadByte();
            // The body is cut out by its own length, so a handler that reads too little or too
            // much can't shift the start of the next message.
            var body = packet.ReadBytes(packet.ReadLength());
            if (packet.Fault == null) HandleWhole(connection, kind, body);
            // The packet's fault comes first: with one, no body was loaded and the message reader
            // still holds the previous message.
            if ((packet.Fault ?? message.Fault) is { } fault) Refuse(connection, $"{kind} message: {fault}");
        }
    }

    internal virtual void Receive() => Network.Transport.Receive(this);

    internal abstract void Flush();

    internal abstract void Close();

    /// <summary>Whether a call makes sense now; logs why not.</summary>
    internal abstract bool CanSend(NetComponent component, RemoteCall call, Connection? to);

    internal abstract void SendCall(NetObject target, RemoteCall call, Connection? to, KeptAs terms, ReadOnlySpan<byte> message);

    /// <summary>The object is gone from this peer.</summary>
    internal virtual void Forget(NetObject target)
    {
        target.IsSpawned = false;
        // The id may meanwhile stand for another object, which must stay in the table.
        if (spawned.GetValueOrDefault(target.NetId) == target) spawned.Remove(target.NetId);
    }

    private protected void Remember(NetObject target)
    {
        target.IsSpawned = true;
        spawned[target.NetId] = target;
    }

    /// <summary>Ends a connection whose other side sends what no peer of ours would.</summary>
    private protected abstract void Refuse(Connection connection, string fault);

    private protected abstract void Handle(Connection connection, MessageKind kind, NetReader message);

    void HandleWhole(Connection connection, MessageKind kind, ArraySegment<byte> body)
    {
        message.Load(body);
        connection.MessagesReceived++;
        try
        {
            Handle(connection, kind, message);
        }
        catch (Exception e)
        {
            // An exception costs only this message; the loop in HandleAll then goes on with the
            // next.
            Peer.Log.Failure($"A {kind} message", e);
        }
    }

    private protected void HandleCall(Connection connection, NetReader message)
    {
        var id = message.ReadUInt32();
        var index = message.ReadByte();
        var hash = message.ReadInt32();
        // StartCall reserves this field as 0 and SendCall overwrites it only if there is a
        // payload: 5 bytes arrive as 6, none as 0. Raising 0 to 1 before subtracting keeps the
        // unsigned value from wrapping around.
        var length = message.ReadUInt32();
        if (message.Fault != null) return;
        // The length is sent plus one, or as 0 for no payload.
        if (Math.Max(length, 1) - 1 != message.Remaining)
        {
            message.Fail($"a payload of {message.Remaining} bytes has the length field {length}");
            // Unlike Drop, this sets the fault that HandleAll passes to Refuse.
            return;
        }
        if (Find(id) is not { } target)
        {
            if (this is NetServer) Drop(connection, "an object that isn't there");
            return;
        }
        var call = Network.Calls.Find(hash);
        if (call == null)
        {
            Drop(connection, $"the unknown hash {hash}");
            return;
        }
        if (WhyRefused(connection, call, target, index) is { } why)
        {
            Drop(connection, why);
            return;
        }
        // WhyRefused has already checked the index and the component's type, so this must stay
        // behind it.
        call.Read(target.Components[index], message);
        if (message.Refusal is { } refusal) Drop(connection, $"{call.Method}: {refusal}");
    }

    string? WhyRefused(Connection sender, RemoteCall call, NetObject target, int index)
    {
        var isCommand = call.Kind == CallKind.Command;
        if (isCommand != (this is NetServer)) return $"call {call.Method} refused: no active {(isCommand ? "server" : "client")}";
        // The owner skips both tests; another client needs a call without required authority and
        // must be among the observers.
        if (isCommand && target.Owner != sender)
        {
            if (call.RequiresAuthority) return $"{call.Method} on {target.Object}, which isn't its own";
            if (!target.Observers.Contains(sender)) return $"{call.Method} on {target.Object}, which it doesn't see";
        }
        // The range test must come first, as the index is whatever the sender wrote, up to 255.
        var isOnComponent = index < target.Components.Length && call.Type.IsInstanceOfType(target.Components[index]);
        return isOnComponent ? null : $"{call.Method} on component {index} of {target.Object}";
    }

    private protected void Drop(Connection connection, string what) =>
        Peer.Log.Capped(LogLevel.Warning, "A call was dropped", $"from {connection}: {what}");
}
