namespace Tidehold.Engine;

/// <summary>
/// Handlers called in the order in which they were added. A handler may add and remove while they run;
/// one that fails is logged and ends only itself.
/// </summary>
public sealed class Callbacks
{
    // Replaced, never changed, so that a run goes on over the handlers it began with.
    Action[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    /// <summary>Adds a handler after the others; the same one may stand here several times.</summary>
    public void Add(Action handler) => handlers = [.. handlers, handler];

    /// <summary>Takes away the last registration of a handler.</summary>
    public void Remove(Action handler) => handlers = Handlers.Without(handlers, handler);

    public void Clear() => handlers = [];

    /// <summary>Puts one handler in place of all others.</summary>
    public void Set(Action handler) => handlers = [handler];

    public void Invoke()
    {
        foreach (var handler in handlers)
            try
            {
                handler();
            }
            catch (Exception e)
            {
                Handlers.Report(handler, e);
            }
    }
}

/// <inheritdoc cref="Callbacks"/>
public sealed class Callbacks<T>
{
    Action<T>[] handlers = [];

    public bool IsEmpty => handlers.Length == 0;

    /// <inheritdoc cref="Callbacks.Add"/>
    public void Add(Action<T> handler) => handlers = [.. handlers, handler];

    /// <inheritdoc cref="Callbacks.Remove"/>
    public void Remove(Action<T> handler) => handlers = Handlers.Without(handlers, handler);

    public void Clear() => handlers = [];

    /// <inheritdoc cref="Callbacks.Set"/>
    public void Set(Action<T> handler) => handlers = [handler];

    public void Invoke(T value)
    {
        foreach (var handler in handlers)
            try
            {
                handler(value);
            }
            catch (Exception e)
            {
                Handlers.Report(handler, e);
            }
    }
}

static class Handlers
{
    public static T[] Without<T>(T[] handlers, T handler) where T : Delegate
    {
        var at = Array.LastIndexOf(handlers, handler);
        return at < 0 ? handlers : [.. handlers[..at], .. handlers[(at + 1)..]];
    }

    public static void Report(Delegate handler, Exception e) =>
        Peer.Current.Log.Failure($"{handler.Method.DeclaringType?.Name}.{handler.Method.Name}", e);
}
