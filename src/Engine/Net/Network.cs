namespace Tidehold.Engine.Net;

/// <summary>A peer's part in the network.</summary>
public sealed class Network
{
    readonly Peer peer = Peer.Current;

    /// <summary>Where a test reads what was sent.</summary>
    internal SentCalls? Sent { get; set; }

    internal NetWriter? StartCall(NetComponent component, RemoteCall call, Connection? to)
    {
        if (Sent == null) peer.Log.Error($"call {call.Method} not sent: no active {(call.Kind == CallKind.Command ? "client" : "server")}");
        return null;
    }

    internal void SendCall(NetWriter writer) { }
}
