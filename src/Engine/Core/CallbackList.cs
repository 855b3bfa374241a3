namespace Tidehold.Engine;

/// <summary>What all <see cref="Callbacks"/> have in common, whatever their handlers are told.</summary>
public abstract class CallbackList<T> where T : Delegate
{
    /// <summary>Replaced, never changed, so that a run goes on over the handlers it began with.</summary>
    private protected T[] Handlers { get; private set; } = [];

    public bool IsEmpty => Handlers.Length == 0;

    /// <summary>Adds a handler after the others; the same one may stand here several times.</summary>
    public void Add(T handler) => Handlers = [.. Handlers, handler];

    /// <summary>Takes away the last registration of a handler.</summary>
    public void Remove(T handler)
    {
        var at = Array.LastIndexOf(Handlers, handler);
        if (at >= 0) Handlers = [.. Handlers[..at], .. Handlers[(at + 1)..]];
    }

    public void Clear() => Handlers = [];

    /// <summary>Puts one handler in place of all others.</summary>
    public void Set(T handler) => Handlers = [handler];

    private protected static void Report(T handler, Exception e) =>
        Peer.Current.Log.Failure($"{handler.Method.DeclaringType?.Name}.{handler.Method.Name}", e);
}
