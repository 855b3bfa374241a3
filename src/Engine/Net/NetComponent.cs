using System.ComponentModel;

namespace Tidehold.Engine.Net;

/// <summary>
/// A component that has remote calls or synchronised values. Its object needs a <see cref="NetObject"/>; all networked
/// components are put on while the object is built.
/// </summary>
public abstract class NetComponent : Component
{
    NetObject? identity;
    int index = -1;

    /// <summary>The object's identity on the network.</summary>
    public NetObject Identity => identity ??= FindIdentity();

    public uint NetId => Identity.NetId;

    /// <summary>Client: whether this client may send commands on the object.</summary>
    public bool IsMine => Identity.IsMine;

    /// <summary>Server: the client that may send commands on the object.</summary>
    public Connection? Owner => Identity.Owner;

    /// <summary>The place among the networked components of the object, the same on both sides.</summary>
    public byte Index
    {
        get
        {
            for (var i = 0; index < 0; i++)
                if (Identity.Components[i] == this) index = i;
            return (byte)index;
        }
    }

    /// <summary>Which synchronised values changed since they were last sent.</summary>
    protected internal ulong DirtyBits { get; private set; }

    /// <summary>Client: the running call is a kept one that this client missed. What only marks its moment, as a sound, is left out.</summary>
    protected bool IsReplay => Peer.Network.Client?.ReplayAge != null;

    /// <summary>Client: seconds since the running call was first sent; 0 unless it is a replay.</summary>
    protected float CallAge => Peer.Network.Client?.ReplayAge ?? 0;

    /// <summary>On the server, once the object is spawned.</summary>
    protected virtual void OnServerStarted() { }

    /// <summary>On the server, when the spawned object is gone.</summary>
    protected virtual void OnServerStopped() { }

    /// <summary>On a client that the object was given to; for one that is spawned as its own, before <see cref="OnClientStarted"/>.</summary>
    protected virtual void OnAuthorityGained() { }

    protected virtual void OnAuthorityLost() { }

    /// <summary>On a client, once its replica is spawned.</summary>
    protected virtual void OnClientStarted() { }

    /// <summary>On a client, after <see cref="OnClientStarted"/> of the object that stands for it.</summary>
    protected virtual void OnLocalPlayerStarted() { }

    protected virtual void OnClientStopped() { }

    /// <summary>Writes the synchronised values: all of them for a client that meets the object, else those in <see cref="DirtyBits"/>.</summary>
    protected internal virtual void WriteState(NetWriter writer, bool isFull) { }

    /// <summary>Reads what <see cref="WriteState"/> wrote; the full state comes before any hook runs.</summary>
    protected internal virtual void ReadState(NetReader reader, bool isFull) { }

    /// <summary>Has the values sent to all who see the object, at the end of the frame.</summary>
    protected void MarkDirty(ulong bits)
    {
        if (DirtyBits == 0 && Identity.IsSpawned) Peer.Network.Server?.NoteChange(this);
        DirtyBits |= bits;
    }

    // Not Get, which finds nothing on a removed object; its id still names it in records.
    NetObject FindIdentity()
    {
        for (var i = 0; i < Object.Components.Count; i++)
            if (Object.Components[i] is NetObject found) return found;
        throw new InvalidOperationException($"{Object} carries {GetType().Name} but no NetObject. Add one where the object is built.");
    }

    internal void ClearDirtyBits() => DirtyBits = 0;

    internal void Raise(NetEvent what)
    {
        try
        {
            switch (what)
            {
                case NetEvent.ServerStarted: OnServerStarted(); break;
                case NetEvent.ServerStopped: OnServerStopped(); break;
                case NetEvent.AuthorityGained: OnAuthorityGained(); break;
                case NetEvent.AuthorityLost: OnAuthorityLost(); break;
                case NetEvent.ClientStarted: OnClientStarted(); break;
                case NetEvent.LocalPlayerStarted: OnLocalPlayerStarted(); break;
                case NetEvent.ClientStopped: OnClientStopped(); break;
            }
        }
        catch (Exception e)
        {
            Peer.Log.Failure($"{what} of {this}", e);
        }
    }

    /// <summary>For generated code: whether sent calls are being recorded.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected bool AreCallsNoted => Peer.Network.Sent != null;

    /// <summary>For generated code.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected void Note(RemoteCall call, Connection? to, params object?[] arguments) =>
        Peer.Network.Sent?.Add(new SentCall(this, call, to, arguments));

    /// <summary>For generated code: a writer for the arguments, or null when the call can't go out.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected NetWriter? StartCall(RemoteCall call, Connection? to = null) => Peer.Network.StartCall(this, call, to);

    /// <summary>For generated code.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected void SendCall(NetWriter writer, KeptAs terms = default) => Peer.Network.SendCall(writer, terms);

    /// <summary>For generated code: what is left of a <see cref="CountdownAttribute"/> argument.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected float CountDown(float value, float perSecond) => value <= 0 ? value : MathF.Max(value - CallAge * perSecond, 0);

    /// <summary>For generated code: what is left of a <see cref="LifetimeAttribute"/> argument. Never 0, which has no end.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected float LifetimeLeft(float seconds) => seconds <= 0 ? seconds : MathF.Max(seconds - CallAge, float.Epsilon);
}
