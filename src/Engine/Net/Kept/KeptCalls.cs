namespace Tidehold.Engine.Net;

/// <summary>
/// The state of an object that was sent on change: the latest of each kept call and key. Replayed in their order they leave a
/// new client as all calls left an old one, provided that the calls which end something are kept as well as those that begin it.
/// </summary>
sealed class KeptCalls(NetObject target)
{
    readonly Dictionary<(RemoteCall Call, CallKey Key, bool IsTimed), KeptCall> latest = [];

    public void Keep(RemoteCall call, KeptAs terms, ReadOnlySpan<byte> message, long order, double now)
    {
        // What ends by itself doesn't replace what lasts, which is still there afterwards.
        var id = (call, terms.Key, terms.Lifetime > 0);
        if (!latest.TryGetValue(id, out var kept))
        {
            DropExpired(now);
            latest[id] = kept = new KeptCall(target, call);
        }
        kept.Replace(message, order, now, terms.Lifetime);
    }

    /// <summary>The calls that still hold.</summary>
    public IEnumerable<KeptCall> At(double now)
    {
        DropExpired(now);
        return latest.Values;
    }

    public void Clear() => latest.Clear();

    void DropExpired(double now)
    {
        foreach (var (id, kept) in latest)
            if (kept.ExpiresAt <= now || id.Key.Object is { IsRemoved: true }) latest.Remove(id);
    }
}
