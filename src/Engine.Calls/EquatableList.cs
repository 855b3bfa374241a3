using System.Collections;

namespace Tidehold.Engine.Calls;

/// <summary>A list that equals another with the same elements, so that unchanged declarations aren't generated again.</summary>
sealed class EquatableList<T>(IEnumerable<T> items) : IReadOnlyList<T>, IEquatable<EquatableList<T>>
{
    readonly T[] items = [.. items];

    public int Count => items.Length;
    public T this[int index] => items[index];

    public bool Equals(EquatableList<T>? other) => other != null && items.SequenceEqual(other.items);
    public override bool Equals(object? obj) => Equals(obj as EquatableList<T>);
    public override int GetHashCode() => items.Aggregate(items.Length, (hash, item) => hash * 31 + (item?.GetHashCode() ?? 0));

    public IEnumerator<T> GetEnumerator() => ((IEnumerable<T>)items).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
