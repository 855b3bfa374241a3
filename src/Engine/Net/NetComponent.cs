using System.ComponentModel;

namespace Tidehold.Engine.Net;

/// <summary>
/// A component that has remote calls. Its object needs a <see cref="NetObject"/>; all networked components are put on
/// while the object is built.
/// </summary>
public abstract class NetComponent : Component
{
    NetObject? identity;
    int index = -1;

    /// <summary>The object's identity on the network.</summary>
    public NetObject Identity => identity ??= Object.Get<NetObject>()
        ?? throw new InvalidOperationException($"{Object} carries {GetType().Name} but no NetObject. Add one where the object is built.");

    public uint NetId => Identity.NetId;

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

    /// <summary>For the written part of remote calls: whether somebody reads what is sent.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected bool AreCallsNoted => Peer.Network.Sent != null;

    /// <summary>For the written part of remote calls.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected void Note(RemoteCall call, Connection? to, params object?[] arguments) =>
        Peer.Network.Sent?.Add(new SentCall(this, call, to, arguments));

    /// <summary>For the written part of remote calls: a writer for the arguments, or nothing when the call can't go out.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected NetWriter? StartCall(RemoteCall call, Connection? to = null) => Peer.Network.StartCall(this, call, to);

    /// <summary>For the written part of remote calls.</summary>
    [EditorBrowsable(EditorBrowsableState.Never)]
    protected void SendCall(NetWriter writer) => Peer.Network.SendCall(writer);
}
