using System.Collections.Immutable;

namespace Tidehold.Engine.Net;

/// <summary>
/// Makes a scene object known by one id on the server and on the clients that see it. It belongs on the top object of a
/// template.
/// </summary>
public sealed class NetObject : Component
{
    const int UsualObservers = 10;

    Connection? owner;

    /// <summary>0 until the object is spawned. It is never given to another, so it still names an object that is gone.</summary>
    public uint NetId { get; internal set; }

    /// <summary>Whether the object is known by its id on the network.</summary>
    public bool IsSpawned { get; internal set; }

    /// <summary>Only its owner sees it, wherever it is.</summary>
    public bool IsPrivate { get; init; }

    /// <summary>Client: whether this client may send commands on the object.</summary>
    public bool IsMine { get; internal set; }

    /// <summary>Whether the object stands for a connected client; on a client, for itself.</summary>
    public bool IsPlayer { get; internal set; }

    /// <summary>Server: the client that may send commands on the object. It goes with its owner unless it is taken away before.</summary>
    public Connection? Owner
    {
        get => owner;
        set
        {
            if (value == owner) return;
            var before = owner;
            owner = value;
            before?.Disown(this);
            value?.Own(this);
            if (IsSpawned) Peer.Network.Server?.ShowOwner(this, before);
        }
    }

    /// <summary>The networked components of the object; a call names one by its place here.</summary>
    public ImmutableArray<NetComponent> Components => field.IsDefault ? field = [.. Object.Components.OfType<NetComponent>()] : field;

    /// <summary>Server: the clients that hold a replica.</summary>
    internal List<Connection> Observers => field ??= new(UsualObservers);

    /// <summary>Server: the calls that later observers get too.</summary>
    internal List<KeptCall> Kept => field ??= [];

    internal void Raise(NetEvent what)
    {
        for (var i = 0; i < Components.Length; i++) Components[i].Raise(what);
    }

    protected override void OnDestroyed()
    {
        if (!IsSpawned) return;
        Peer.Network.Side?.Forget(this);
        Owner = null;
    }
}
