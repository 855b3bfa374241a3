namespace Tidehold.Engine;

/// <summary>The handlers that one listener has added to <see cref="Callbacks"/>, so that it can remove them all at once.</summary>
public sealed class Subscriptions
{
    readonly List<Action> removals = [];

    public void Add<T>(CallbackList<T> callbacks, T handler) where T : Delegate
    {
        callbacks.Add(handler);
        removals.Add(() => callbacks.Remove(handler));
    }

    /// <summary>Removes every handler. New ones may be added afterwards.</summary>
    public void Clear()
    {
        foreach (var remove in removals) remove();
        removals.Clear();
    }
}
