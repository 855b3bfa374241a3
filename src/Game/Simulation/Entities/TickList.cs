using System.Collections;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A list that can be changed while its entries are being updated.
/// </summary>
public sealed class TickList<T> : IReadOnlyList<T> where T : class
{
    readonly List<T> entries = [];
    int turn = -1, end;
    bool takesNewcomers;

    public int Count => entries.Count;
    public T this[int index] => entries[index];

    public void Add(T entry)
    {
        entries.Add(entry);
        if (takesNewcomers) end++;
    }

    public bool Contains(T entry) => entries.Contains(entry);

    public bool Remove(T entry)
    {
        var index = entries.IndexOf(entry);
        if (index < 0) return false;
        entries.RemoveAt(index);
        if (index <= turn) turn--;
        if (index < end) end--;
        return true;
    }

    /// <summary>Updates each entry once. An exception in one is logged and the others still run.</summary>
    /// <param name="withNewcomers">Whether entries added meanwhile are updated too.</param>
    public void Step(Action<T> step, bool withNewcomers = false)
    {
        (turn, end, takesNewcomers) = (-1, entries.Count, withNewcomers);
        while (++turn < end)
        {
            var entry = entries[turn];
            try
            {
                step(entry);
            }
            catch (Exception e)
            {
                Peer.Current.Log.Capped(LogLevel.Error, $"A step of {entry.GetType().Name} failed", e.ToString());
            }
        }
        turn = -1;
    }

    public List<T>.Enumerator GetEnumerator() => entries.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => entries.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => entries.GetEnumerator();
}
