namespace Tidehold.Engine.Net;

/// <summary>
/// The state of objects that was sent on change: the latest of each kept call and key. Replayed in their order they leave a
/// new client as all calls left an old one, provided that the calls which end something are kept as well as those that begin it.
/// </summary>
sealed class KeptCalls(Clock clock)
{
    readonly Stack<KeptCall> spare = [];
    long lastOrder;

    public void Keep(NetObject target, RemoteCall call, KeptAs terms, ReadOnlySpan<byte> message) =>
        (Replaced(target.Kept, call, terms) ?? Add(target.Kept)).Set(call, terms, message, ++lastOrder, clock.Now);

    /// <summary>The calls on some objects that still hold, in the order in which they were sent: one may end what another began.</summary>
    public IEnumerable<(NetObject Target, KeptCall Kept)> Of(IEnumerable<NetObject> targets) =>
        from target in targets
        from kept in target.Kept
        where !kept.HasExpired(clock.Now)
        orderby kept.Order
        select (target, kept);

    public void Forget(NetObject target)
    {
        foreach (var kept in target.Kept) Recycle(kept);
        target.Kept.Clear();
    }

    static KeptCall? Replaced(List<KeptCall> calls, RemoteCall call, KeptAs terms)
    {
        foreach (var kept in calls)
            if (kept.IsReplacedBy(call, terms)) return kept;
        return null;
    }

    KeptCall Add(List<KeptCall> calls)
    {
        for (var i = calls.Count - 1; i >= 0; i--)
        {
            if (!calls[i].HasExpired(clock.Now)) continue;
            Recycle(calls[i]);
            calls.RemoveAt(i);
        }
        calls.Add(spare.TryPop(out var kept) ? kept : new KeptCall());
        return calls[^1];
    }

    void Recycle(KeptCall kept)
    {
        kept.Release();
        spare.Push(kept);
    }
}
