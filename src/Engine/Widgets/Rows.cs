using System.Collections;

namespace Tidehold.Engine.Widgets;

/// <summary>What the binder needs of a list to give it its template.</summary>
public abstract class Rows
{
    internal WidgetTemplate Template { get; set; } = null!;
}

/// <summary>
/// A list on a screen. A field of this type takes the template of its name and shows values as copies of it, which
/// are kept and reused. A method that the template names may be the row's, or the screen's and take the row's value.
/// </summary>
public sealed class Rows<TRow, TValue> : Rows, IReadOnlyList<TRow> where TRow : Row<TValue>, new()
{
    readonly List<TRow> rows = [];

    /// <summary>How many rows are shown.</summary>
    public int Count { get; private set; }

    public TRow this[int index] => index < Count ? rows[index] : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Shows these values in place of the earlier ones.</summary>
    public void Show(IEnumerable<TValue> values)
    {
        Count = 0;
        // By index where possible, so that a list that is refreshed every tick allocates nothing.
        if (values is IReadOnlyList<TValue> list)
            for (var i = 0; i < list.Count; i++) Add(list[i]);
        else
            foreach (var value in values) Add(value);
        for (var i = Count; i < rows.Count; i++) rows[i].IsShown = false;
    }

    /// <summary>Shows one more value, after the others.</summary>
    public TRow Add(TValue value)
    {
        if (Count == rows.Count) rows.Add(Template.Copy<TRow>());
        var row = rows[Count];
        row.Fill(value, Count++);
        return row;
    }

    public void Clear() => Show([]);

    public IEnumerator<TRow> GetEnumerator() => rows.Take(Count).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
