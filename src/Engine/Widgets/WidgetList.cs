using System.Collections;

namespace Tidehold.Engine.Widgets;

/// <summary>The widgets on another one, from back to front. Walking over them allocates nothing.</summary>
public readonly struct WidgetList : IReadOnlyList<Widget>
{
    readonly List<Widget> widgets;

    internal WidgetList(List<Widget> widgets) => this.widgets = widgets;

    public int Count => widgets.Count;
    public Widget this[int index] => widgets[index];

    public List<Widget>.Enumerator GetEnumerator() => widgets.GetEnumerator();
    IEnumerator<Widget> IEnumerable<Widget>.GetEnumerator() => widgets.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => widgets.GetEnumerator();
}
