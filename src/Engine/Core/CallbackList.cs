namespace Tidehold.Engine;

/// <summary>What all <see cref="Callbacks"/> have in common, whatever their handlers' arguments.</summary>
public abstract class CallbackList<T> where T : Delegate
{
    /// <summary>Copy-on-write, so that handlers may subscribe and unsubscribe during an invocation.</summary>
    private protected T[] Handlers { get; private set; } = [];

    public bool IsEmpty => Handlers.Length == 0;

    /// <summary>Adds a handler after the others; the same one may stand here several times.</summary>
    public void Add(T handler) => Handlers = [.. Handlers, handler];

    /// <summary>Removes the last registration of a handler.</summary>
    public void Remove(T handler)
    {
        var at = Array.LastIndexOf(Handlers, handler);
        if (at >= 0) Handlers = [.. Handlers.AsSpan(0, at), .. Handlers.AsSpan(at + 1)];
    }

    public void Clear() => Handlers = [];

    /// <summary>Replaces all handlers with one.</summary>
    public void Set(T handler) => Handlers = [handler];

    private protected static void Report(T handler, Exception e) =>
        Peer.Current.Log.Failure($"{handler.Method.DeclaringType?.Name}.{handler.Method.Name}", e);
}
