using System.Collections;

namespace Tidehold.Game.Simulation;

/// <summary>
/// A list whose entries each take their turn once in a walk, while they remove themselves and others and add new ones.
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

    /// <summary>Visits what is in the list when its turn comes, one walk at a time.</summary>
    /// <param name="withNewcomers">Whether what is added meanwhile has its turn in the same walk.</param>
    public Turns Walk(bool withNewcomers = false)
    {
        (turn, end, takesNewcomers) = (-1, entries.Count, withNewcomers);
        return new Turns(this);
    }

    public List<T>.Enumerator GetEnumerator() => entries.GetEnumerator();
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => entries.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => entries.GetEnumerator();

    public readonly ref struct Turns(StepList<T> list)
    {
        readonly StepList<T> list = list;

        public T Current => list.entries[list.turn];
        public Turns GetEnumerator() => this;
        public bool MoveNext() => ++list.turn < list.end;
        public void Dispose() => list.turn = -1;
    }
}
