namespace Tidehold.Engine.Net;

/// <summary>
/// The connection between a server and one client. A frame's messages are sent together at its end.
/// </summary>
public sealed class Connection(int id)
{
    readonly List<NetObject> owned = [];
    readonly NetWriter waiting = new();
    readonly List<int> packetEnds = [];
    Scene? place;

    internal Connection(int id, Link link) : this(id) => Link = link;

    /// <summary>Never used twice by one server.</summary>
    public int Id { get; } = id;

    /// <summary>Whether the client follows the game. Before that, it is sent nothing and asked nothing.</summary>
    public bool IsReady { get; internal set; }

    public bool IsClosed { get; internal set; }

    /// <summary>Server: the client has ended the connection; it didn't break.</summary>
    public bool HasLeft { get; internal set; }

    /// <summary>Server: who the client has proved to be, for the game to say.</summary>
    public string? UserID { get; set; }

    /// <summary>Server: the client's player object.</summary>
    public NetObject? Player { get; internal set; }

    /// <summary>Server: the objects that the client may send commands on.</summary>
    public IReadOnlyList<NetObject> Owned => owned;

    /// <summary>Server: the scene whose objects the client sees. It gets all of them at once, as they stand.</summary>
    public Scene? Place
    {
        get => place;
        set
        {
            if (value == place) return;
            place = value;
            Server?.ShowPlace(this);
        }
    }

    /// <summary>The round-trip time in seconds.</summary>
    public double RoundTrip => Link?.RoundTrip ?? 0;

    /// <inheritdoc cref="Link.Silence"/>
    public double Silence => Link?.Silence ?? 0;

    /// <summary>Bytes handed to the wire so far.</summary>
    public long BytesSent { get; private set; }

    /// <summary>Messages that were handled so far.</summary>
    public long MessagesReceived { get; internal set; }

    /// <summary>Server: the game hands a returning player his old one, so that reconnecting doesn't refill it.</summary>
    public CommandBudget Budget { get; set; } = new();

    internal double OpenedAt { get; init; }
    internal bool HasArrived { get; set; }
    internal Link? Link { get; }
    internal NetServer? Server { get; init; }

    internal void Own(NetObject target) => owned.Add(target);

    internal void Disown(NetObject target) => owned.Remove(target);

    internal void Send(MessageKind kind, ReadOnlySpan<byte> body)
    {
        if (IsClosed || waiting.Length > NetLimits.LongestBacklog) return;
        var packetStart = packetEnds.Count == 0 ? 0 : packetEnds[^1];
        if (waiting.Length > packetStart && waiting.Length - packetStart + body.Length > NetLimits.PacketBytes) packetEnds.Add(waiting.Length);
        waiting.Write((byte)kind);
        waiting.WriteLength(body.Length);
        waiting.Write(body);
    }

    /// <summary>Sends what waits. Returns why the connection must be closed, or null.</summary>
    internal string? Flush()
    {
        if (waiting.Length == 0) return null;
        try
        {
            if (waiting.Length + (Link?.Backlog ?? 0) > NetLimits.LongestBacklog) return "the connection is too slow";
            packetEnds.Add(waiting.Length);
            var start = 0;
            foreach (var end in packetEnds)
            {
                var packet = waiting.Written[start..end];
                if (Server != null) packet = Server.Packing.Pack(packet);
                if (!IsClosed) Link?.Send(packet);
                BytesSent += packet.Length;
                start = end;
            }
            return null;
        }
        catch (Exception e)
        {
            return $"sending failed ({e.GetType().Name})";
        }
        finally
        {
            waiting.Clear();
            packetEnds.Clear();
        }
    }

    public override string ToString() => $"connection {Id}";
}
