/*
 * Wraps a widget's own child list without copying it, so later changes to the children show
 * through, and changing them during a foreach makes the enumeration throw.
 */
using System.Collections;

namespace Tidehold.Engine.Widgets;

/// <summary>A widget's children, from back to front. Enumerating them doesn't allocate.</summary>
public readonly struct WidgetList : IReadOnlyList<Widget>
{
    readonly List<Widget> widgets;

    internal WidgetList(List<Widget> widgets) => this.widgets = widgets;

    public int Count => widgets.Count;
    public Widget this[int index] => widgets[index];

    public List<Widget>.Enumerator GetEnumerator() => widgets.GetEnumerator();
    /// <summary>
    /// Through the interfaces the struct enumerator is boxed, unlike in a direct foreach.
    /// </summary>
    IEnumerator<Widget> IEnumerable<Widget>.GetEnumerator() => widgets.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => widgets.GetEnumerator();
}
