namespace Tidehold.Engine.Net;

/// <summary>All remote calls of a program by hash. Filled once, never changed.</summary>
public sealed class CallRegistry
{
    /// <summary>To be raised whenever packets are built differently.</summary>
    const uint WireFormat = 18;

    readonly Dictionary<int, RemoteCall> calls = [];

    public CallRegistry(params RemoteCall[][] calls)
    {
        foreach (var call in calls.SelectMany(ofClass => ofClass))
            if (!this.calls.TryAdd(call.Hash, call))
                throw new ArgumentException($"'{call}' and '{this.calls[call.Hash]}' hash alike. Rename one of them.");
    }

    public IReadOnlyCollection<RemoteCall> All => calls.Values;

    /// <summary>Differs between programs whose calls or packets differ; they can't talk to each other.</summary>
    public uint Version => calls.Keys.Order().Aggregate(WireFormat, static (version, hash) => unchecked(version * 31 + (uint)hash));

    public RemoteCall? Find(int hash) => calls.GetValueOrDefault(hash);
}
