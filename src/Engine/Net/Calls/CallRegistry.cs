namespace Tidehold.Engine.Net;

/// <summary>All remote calls of a program by hash. Filled once, never changed.</summary>
public sealed class CallRegistry
{
    readonly Dictionary<int, RemoteCall> calls = [];

    public CallRegistry(params RemoteCall[][] calls)
    {
        foreach (var call in calls.SelectMany(ofClass => ofClass))
            if (!this.calls.TryAdd(call.Hash, call))
                throw new ArgumentException($"'{call}' and '{this.calls[call.Hash]}' hash alike. Rename one of them.");
    }

    public IReadOnlyCollection<RemoteCall> All => calls.Values;

    public RemoteCall? Find(int hash) => calls.GetValueOrDefault(hash);
}
