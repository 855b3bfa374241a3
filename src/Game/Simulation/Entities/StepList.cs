using System.Collections;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A list whose entries each take their turn once in a step, while they remove themselves and others and add new ones.
/// </summary>
public sealed class StepList<T> : IReadOnlyList<T> where T : class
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

    /// <summary>Gives each entry that is in the list when its turn comes this turn. One that fails ends only itself.</summary>
    /// <param name="withNewcomers">Whether what is added meanwhile has its turn as well.</param>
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
