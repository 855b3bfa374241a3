namespace Tidehold.Engine.Net;

/// <summary>
/// Notes every remote call that a peer sends, with or without a connection, so that a test reads what the game told its
/// players: <c>using var sent = new SentCalls(peer);</c>
/// </summary>
public sealed class SentCalls : IDisposable
{
    readonly List<SentCall> calls = [];
    readonly Network network;

    public SentCalls(Peer peer)
    {
        network = peer.Network;
        network.Sent = this;
    }

    public IReadOnlyList<SentCall> All => calls;

    /// <summary>The calls of one sending operation, as "RpcUpdateHeatlh", oldest first.</summary>
    public IReadOnlyList<SentCall> Of(string method) => calls.FindAll(call => call.Method == method);

    /// <summary>The newest call of one sending operation.</summary>
    public SentCall? Last(string method) => calls.FindLast(call => call.Method == method);

    public void Clear() => calls.Clear();

    public void Dispose() => network.Sent = null;

    internal void Add(SentCall call) => calls.Add(call);
}
